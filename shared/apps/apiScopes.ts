/** What an API key or an agent app may do, from least to most. */
export const API_SCOPES = ['read', 'draft', 'publish'] as const

export type ApiScope = (typeof API_SCOPES)[number]
