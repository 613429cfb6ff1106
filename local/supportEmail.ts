/** Where people write to when only Brindlemark's own people can help. */
export const SUPPORT_EMAIL = 'hello@brindlemark.com'
