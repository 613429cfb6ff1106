/** What an API key or a connected AI app may do. Each scope includes the ones before it. */
export const API_SCOPES = ['read', 'draft', 'publish'] as const

export type ApiScope = (typeof API_SCOPES)[number]
