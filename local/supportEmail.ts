/** For problems that only Brindlemark's own staff can solve. */
export const SUPPORT_EMAIL = 'hello@brindlemark.com'
