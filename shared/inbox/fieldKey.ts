/** The key of a custom contact field, wherever one is named: in contacts, merge tags and automations. */
export const FIELD_KEY_PATTERN = /^[a-z0-9_]{1,30}$/
