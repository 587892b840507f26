/**
 * What is asked of features that the game does not have yet. Nothing fills these links, and each reader says what
 * holds without the feature. Once the class exists, lint asks for its line to go: features import the class,
 * and it gets a line in `Links` only if a low module reads it.
 */
export type UnbuiltLinks = {};

/** What is handed to panels that the game does not have yet. A panel's own line in `Contexts` takes the place of this one. */
export type UnbuiltContexts = {};
