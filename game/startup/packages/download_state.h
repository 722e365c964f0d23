#pragma once

// Where a download stands.
enum class DownloadState { idle, downloading, fail, finish, NotDownLoadAnymore };
