#pragma once

// Which scene files the screen is made of, so that the contact sheets can tell what none of them shows.
namespace ShownTemplates {

// Writes them to the log. It knows the copies that were made since its first call.
void Log();

}  // namespace ShownTemplates
