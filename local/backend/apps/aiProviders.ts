/*
 * Lets the owner connect AI providers, choose the active one and its models, and disconnect them.
 * The key goes to the secrets, while the integration record holds a hint, the chosen models, the
 * active `provider` and `lastError`. Each operation checks the role before it reads or writes
 * anything. A change of key and its record share one commit, so the two can't disagree.
 */
import type { AiModels } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../shared/apps/aiProviders.ts'
import type { AppOperations } from '../../../shared/apps/operations.ts'
import { mergeRecord, patchRecord } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import { findAiAccount } from '../../platforms/aiProviders/aiAccounts.ts'
import { type Call, type OperationsOf, refuse, requireOwner } from '../call.ts'
import { aiIntegrationPath, aiKeyName, findConnectedAccount, readAiIntegration } from './ownAi.ts'
import { refuseKey } from './refuseKey.ts'

const HINT_LENGTH = 4

const NO_SUCH_MODEL = {
  en: (name: string) => `${name} does not have this model any more. Choose another.`,
  sv: (name: string) => `${name} har inte kvar den här modellen. Välj en annan.`,
}

export const aiProviders = {
  connectAiProvider(call) {
    const { workspace } = requireOwner(call)
    const { provider, apiKey } = call.argument
    // The key is tried before anything is stored. `refuseKey` doesn't return, so a refused key
    // leaves an earlier connection as it was.
    const account = findAiAccount(provider, apiKey)
    if (!account) refuseKey(call, workspace)
    const { models, picked } = account
    // `lastError` belongs to the active provider, so a new key for another provider must not clear
    // it.
    const isActive = readAiIntegration(call, workspace).provider === provider
    call.records.commit([
      call.secrets.buildSecretWrite(workspace, aiKeyName(provider), apiKey),
      patchRecord(aiIntegrationPath(workspace), [
        { path: ['connected', provider], value: { hint: apiKey.slice(-HINT_LENGTH) } },
        { path: ['models', provider], value: picked },
        ...(isActive ? [{ path: ['lastError'], value: null }] : []),
      ]),
    ])
    return { models, picked }
  },

  listAiModels(call) {
    return { models: requireModels(call, requireOwner(call).workspace, call.argument.provider) }
  },

  // Does one of two things. With `modelsFor` it saves models and ignores `active`; otherwise it
  // changes the active provider, where null means the built-in AI.
  saveAiSettings(call) {
    const { workspace } = requireOwner(call)
    const { modelsFor, models } = call.argument
    if (modelsFor && models) return saveModels(call, workspace, modelsFor, models)
    const { active } = call.argument
    // Called for its refusal, not its list: a provider without a connected account can't become
    // active.
    if (active) requireModels(call, workspace, active)
    call.records.commit([mergeRecord(aiIntegrationPath(workspace), { provider: active, lastError: null })])
  },

  disconnectAiProvider(call) {
    const { workspace } = requireOwner(call)
    const { provider } = call.argument
    const isActive = readAiIntegration(call, workspace).provider === provider
    // Undefined removes the provider's entries, while null stays as a stored value. If the
    // provider was active, the workspace thus returns to the built-in AI.
    call.records.commit([
      call.secrets.buildSecretDeletion(workspace, aiKeyName(provider)),
      patchRecord(aiIntegrationPath(workspace), [
        { path: ['connected', provider], value: undefined },
        { path: ['models', provider], value: undefined },
        ...(isActive ? ['provider', 'lastError'].map((field) => ({ path: [field], value: null })) : []),
      ]),
    ])
  },
} satisfies Partial<OperationsOf<AppOperations>>

function requireModels(call: Call, workspace: string, provider: AiProvider): readonly string[] {
  const account = findConnectedAccount(call, workspace, provider)
  return 'problem' in account ? refuse(account.problem) : account.models
}

function saveModels(
  call: Call,
  workspace: string,
  provider: AiProvider,
  { compose, light }: Required<AiModels>,
): void {
  // The stored models count as known even if the provider has dropped them. With `gpt-old` stored,
  // the owner can keep it for `compose` and change just `light`.
  const known = [
    ...requireModels(call, workspace, provider),
    ...Object.values(readAiIntegration(call, workspace).models[provider] ?? {}),
  ]
  // Both models are required. The argument reader fills a missing one with an empty text, which is
  // refused here.
  if (![compose, light].every((model) => model && known.includes(model))) {
    refuse(NO_SUCH_MODEL[mainLanguageOf(call.records, workspace)](AI_PROVIDER_NAMES[provider]))
  }
  call.records.commit([
    patchRecord(aiIntegrationPath(workspace), [{ path: ['models', provider], value: { compose, light } }]),
  ])
}
