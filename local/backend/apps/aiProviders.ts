import type { AiModels } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../shared/apps/aiProviders.ts'
import type { AppOperations } from '../../../shared/apps/operations.ts'
import { mergeRecord, patchRecord } from '../../documents/records.ts'
import { languageOf } from '../../language.ts'
import { aiAccountOf } from '../../platforms/aiProviders/aiAccounts.ts'
import { type Call, type OperationsOf, refuse, requireOwner } from '../call.ts'
import { aiKeyName, connectedAccount, ownAiOf, ownAiPath } from './ownAi.ts'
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
    const account = aiAccountOf(provider, apiKey)
    if (!account) refuseKey(call, workspace)
    const { models, picked } = account
    const isActive = ownAiOf(call, workspace).provider === provider
    call.records.commit([
      call.secrets.keep(workspace, aiKeyName(provider), apiKey),
      patchRecord(ownAiPath(workspace), [
        { path: ['connected', provider], value: { hint: apiKey.slice(-HINT_LENGTH) } },
        { path: ['models', provider], value: picked },
        ...(isActive ? [{ path: ['lastError'], value: null }] : []),
      ]),
    ])
    return { models, picked }
  },

  listAiModels(call) {
    return { models: modelsOf(call, requireOwner(call).workspace, call.argument.provider) }
  },

  saveAiSettings(call) {
    const { workspace } = requireOwner(call)
    const { modelsFor, models } = call.argument
    if (modelsFor && models) return saveModels(call, workspace, modelsFor, models)
    const { active } = call.argument
    if (active) modelsOf(call, workspace, active)
    call.records.commit([mergeRecord(ownAiPath(workspace), { provider: active, lastError: null })])
  },

  disconnectAiProvider(call) {
    const { workspace } = requireOwner(call)
    const { provider } = call.argument
    const isActive = ownAiOf(call, workspace).provider === provider
    call.records.commit([
      call.secrets.forget(workspace, aiKeyName(provider)),
      patchRecord(ownAiPath(workspace), [
        { path: ['connected', provider], value: undefined },
        { path: ['models', provider], value: undefined },
        ...(isActive ? ['provider', 'lastError'].map((field) => ({ path: [field], value: null })) : []),
      ]),
    ])
  },
} satisfies Partial<OperationsOf<AppOperations>>

/** The models that the provider offers for the connected key. Throws if there is no working key. */
function modelsOf(call: Call, workspace: string, provider: AiProvider): readonly string[] {
  const account = connectedAccount(call, workspace, provider)
  return 'problem' in account ? refuse(account.problem) : account.models
}

function saveModels(
  call: Call,
  workspace: string,
  provider: AiProvider,
  { compose, light }: Required<AiModels>,
): void {
  const known = [
    ...modelsOf(call, workspace, provider),
    ...Object.values(ownAiOf(call, workspace).models[provider] ?? {}),
  ]
  if (![compose, light].every((model) => model && known.includes(model))) {
    refuse(NO_SUCH_MODEL[languageOf(call.records, workspace)](AI_PROVIDER_NAMES[provider]))
  }
  call.records.commit([
    patchRecord(ownAiPath(workspace), [{ path: ['models', provider], value: { compose, light } }]),
  ])
}
