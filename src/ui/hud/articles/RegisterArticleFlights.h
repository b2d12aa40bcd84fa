/*
 * Declares the registration of the article flights without including any component header.
 */
#pragma once

void RegisterArticleFlights();
