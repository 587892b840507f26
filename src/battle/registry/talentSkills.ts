/** Filled class by class: an import and a name each. */
export const talentSkills = {};
