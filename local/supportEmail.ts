/**
 * Keeps the support address in one constant for other modules.
 */
export const SUPPORT_EMAIL = 'hello@brindlemark.com'
