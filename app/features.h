#pragma once

// The lists through which features take part in what the ground floors do: reading tables, keeping accounts.
void RegisterFeatures();
