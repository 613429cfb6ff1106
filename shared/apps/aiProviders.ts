/** The AI providers for which a workspace can use its own key, in display order. */
export const AI_PROVIDERS = ['anthropic', 'openai', 'gemini', 'deepseek', 'mistral'] as const

export type AiProvider = (typeof AI_PROVIDERS)[number]

export const AI_PROVIDER_NAMES: Record<AiProvider, string> = {
  anthropic: 'Claude',
  openai: 'ChatGPT',
  gemini: 'Gemini',
  deepseek: 'DeepSeek',
  mistral: 'Mistral',
}

/**
 * With its own key, a workspace chooses a model for each role. "compose" writes posts, the brand profile and week
 * plans; "light" does rewrites, hashtags and message replies.
 */
export const AI_MODEL_ROLES = ['compose', 'light'] as const

export const AI_KEY_PAGES: Record<AiProvider, string> = {
  anthropic: 'https://console.anthropic.com/settings/keys',
  openai: 'https://platform.openai.com/api-keys',
  gemini: 'https://aistudio.google.com/apikey',
  deepseek: 'https://platform.deepseek.com/api_keys',
  mistral: 'https://console.mistral.ai/api-keys',
}
