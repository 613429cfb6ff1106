import type { AiModels } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, AI_PROVIDERS, type AiProvider } from '../../../shared/apps/aiProviders.ts'
import type { SampleKey, SampleKeys } from '../sampleKeys.ts'

interface AiAccount extends SampleKey {
  hasNoCredit?: boolean
}

interface ProviderAccounts {
  models: readonly string[]
  /** The models that are selected when a key is connected. */
  picked: Required<AiModels>
  accounts: readonly AiAccount[]
}

const ABOUT_WORKING = 'An account that works.'

const ACCOUNTS: Record<AiProvider, ProviderAccounts> = {
  anthropic: {
    models: ['claude-opus-4-5', 'claude-sonnet-4-5', 'claude-haiku-4-5', 'claude-opus-4-1'],
    picked: { compose: 'claude-sonnet-4-5', light: 'claude-haiku-4-5' },
    accounts: [{ key: 'sk-ant-api03-sample-salon-Qw7A', about: ABOUT_WORKING }],
  },
  openai: {
    models: ['gpt-5.1', 'gpt-5', 'gpt-5-mini', 'gpt-5-nano', 'gpt-4.1', 'gpt-4.1-mini'],
    picked: { compose: 'gpt-5.1', light: 'gpt-5-mini' },
    accounts: [
      { key: 'sk-proj-sample-salon-Zk3T', about: ABOUT_WORKING },
      {
        key: 'sk-proj-sample-empty-0Lx9',
        about: 'An account without credit: the key connects, and fails when the AI is used.',
        hasNoCredit: true,
      },
    ],
  },
  gemini: {
    models: ['gemini-3-pro-preview', 'gemini-2.5-pro', 'gemini-2.5-flash', 'gemini-2.5-flash-lite'],
    picked: { compose: 'gemini-2.5-pro', light: 'gemini-2.5-flash-lite' },
    accounts: [{ key: 'AIzaSy-sample-salon-m4Rd', about: ABOUT_WORKING }],
  },
  deepseek: {
    models: ['deepseek-chat', 'deepseek-reasoner'],
    picked: { compose: 'deepseek-chat', light: 'deepseek-chat' },
    accounts: [{ key: 'sk-sample-salon-5f1c', about: ABOUT_WORKING }],
  },
  mistral: {
    models: ['mistral-large-latest', 'mistral-medium-latest', 'mistral-small-latest', 'ministral-8b-latest'],
    picked: { compose: 'mistral-large-latest', light: 'mistral-small-latest' },
    accounts: [{ key: 'sample-salon-mistral-8uYe', about: ABOUT_WORKING }],
  },
}

export const AI_SAMPLE_KEYS: SampleKeys[] = AI_PROVIDERS.map((provider) => ({
  name: AI_PROVIDER_NAMES[provider],
  where: 'Settings, AI',
  keys: ACCOUNTS[provider].accounts,
}))

export function findAiAccount(provider: AiProvider, key: string | undefined) {
  const { accounts, models, picked } = ACCOUNTS[provider]
  const account = accounts.find((one) => one.key === key)
  return account && { models, picked, hasNoCredit: account.hasNoCredit ?? false }
}
