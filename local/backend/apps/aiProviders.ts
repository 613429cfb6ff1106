import { normalizeAiModels } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, AI_PROVIDERS, type AiProvider } from '../../../shared/apps/aiProviders.ts'
import { oneOf } from '../../../shared/stored.ts'
import { mergeRecord, patchRecord } from '../../documents/records.ts'
import { languageOf } from '../../language.ts'
import { aiAccountOf } from '../../platforms/aiProviders/aiAccounts.ts'
import { StatusError } from '../../status.ts'
import { type Call, givenText, type Operations, refuse, requireOwner } from '../call.ts'
import { aiKeyName, connectedAccount, ownAiOf, ownAiPath } from './ownAi.ts'
import { refuseKey } from './refuseKey.ts'

const HINT_LENGTH = 4

const NO_SUCH_MODEL = {
  en: (name: string) => `${name} does not have this model any more. Choose another.`,
  sv: (name: string) => `${name} har inte kvar den här modellen. Välj en annan.`,
}

/** A workspace's own AI keys. */
export const aiProviders: Operations = {
  connectAiProvider(call) {
    const { workspace } = requireOwner(call)
    const provider = providerIn(call, 'provider')
    const apiKey = givenText(call, 'apiKey', { required: true })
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
    return { models: modelsOf(call, requireOwner(call).workspace, providerIn(call, 'provider')) }
  },

  saveAiSettings(call) {
    const { workspace } = requireOwner(call)
    const { active, modelsFor } = call.argument
    if (modelsFor !== undefined) return saveModels(call, workspace)
    const provider = active === null ? null : providerIn(call, 'active')
    if (provider) modelsOf(call, workspace, provider)
    call.records.commit([mergeRecord(ownAiPath(workspace), { provider, lastError: null })])
  },

  disconnectAiProvider(call) {
    const { workspace } = requireOwner(call)
    const provider = providerIn(call, 'provider')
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
}

function providerIn({ argument }: Call, name: string): AiProvider {
  const provider = oneOf(argument[name], AI_PROVIDERS)
  if (!provider) throw new StatusError('INVALID_ARGUMENT', `"${name}" is not a provider.`)
  return provider
}

/** What the provider offers for the key that is connected. */
function modelsOf(call: Call, workspace: string, provider: AiProvider): readonly string[] {
  const account = connectedAccount(call, workspace, provider)
  return 'problem' in account ? refuse(account.problem) : account.models
}

function saveModels(call: Call, workspace: string): void {
  const provider = providerIn(call, 'modelsFor')
  const { compose, light } = normalizeAiModels(call.argument.models)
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
