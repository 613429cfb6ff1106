export const mailDomain = {}
