/*
 * Declares the call that registers the questionnaire components and their event.
 */
#pragma once

void RegisterQuestionnaires();
