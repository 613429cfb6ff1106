/*
 * Works out whether a workspace can use its own key for an AI provider, and what to tell it if
 * not. The integration's record names the provider, and the key is kept apart from it among the
 * secrets. `findProblem` brings the two together, and both `canUseOwnKey` and
 * `buildKeyErrorWrites` rely on its answer, so the stored error and the actual choice follow the
 * same rule.
 */
import { type AiIntegration, normalizeAiIntegration } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../shared/apps/aiProviders.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { mainLanguageOf } from '../../language.ts'
import { findAiAccount } from '../../platforms/aiProviders/aiAccounts.ts'
import type { Services } from '../../services.ts'

type KeyServices = Pick<Services, 'records' | 'secrets'>

const PROBLEMS = {
  en: {
    keyGone: (name: string) => `The key for ${name} is gone. Connect ${name} again.`,
    noCredit: (name: string) =>
      `Your account with ${name} has no credit left. Top it up there. Until then the built-in AI does the work.`,
  },
  sv: {
    keyGone: (name: string) => `Nyckeln till ${name} finns inte kvar. Anslut ${name} igen.`,
    noCredit: (name: string) =>
      `Ditt konto hos ${name} har inget saldo kvar. Fyll på det där. Tills dess gör den inbyggda AI:n jobbet.`,
  },
}

export const aiIntegrationPath = (workspace: string): string => recordPath(workspace, 'integrations', 'ai')

/**
 * The provider is part of the name, as in `ai-anthropic`, so each provider has a secret of its
 * own.
 */
export const aiKeyName = (provider: AiProvider): string => `ai-${provider}`

export const readAiIntegration = ({ records }: KeyServices, workspace: string): AiIntegration =>
  normalizeAiIntegration(records.get(aiIntegrationPath(workspace)))

/**
 * Returns either the account or an object with a `problem`. Callers tell them apart with
 * `'problem' in account`.
 */
export function findConnectedAccount(services: KeyServices, workspace: string, provider: AiProvider) {
  const account = findAiAccount(provider, services.secrets.read(workspace, aiKeyName(provider)))
  return account ?? { problem: problemsFor(services, workspace).keyGone(AI_PROVIDER_NAMES[provider]) }
}

/**
 * Whether the workspace has chosen an AI provider through which the agent can't chat: any other than `anthropic`. The
 * built-in AI then answers instead.
 */
export function hasChosenAiWithoutChat(services: KeyServices, workspace: string): boolean {
  // A workspace that has not chosen a provider counts as `anthropic` here, so the answer is false.
  const { provider = 'anthropic' } = readAiIntegration(services, workspace)
  return provider !== 'anthropic'
}

export function canUseOwnKey(services: KeyServices, workspace: string): boolean {
  const { provider } = readAiIntegration(services, workspace)
  // Here a missing provider is not replaced by a default: without a choice there is no key to use.
  return provider !== undefined && findProblem(services, workspace, provider) === null
}

export function buildKeyErrorWrites(services: KeyServices, workspace: string): Write[] {
  // A missing `lastError` is read as null, which is also what `findProblem` returns when all is
  // well. Otherwise a healthy integration would get a needless write.
  const { provider, lastError = null } = readAiIntegration(services, workspace)
  if (!provider) return []
  const problem = findProblem(services, workspace, provider)
  // Once an empty account has credit again, `problem` is null but the old text is still stored, so
  // one write clears it. The next call finds both null and writes nothing.
  return problem === lastError ? [] : [mergeRecord(aiIntegrationPath(workspace), { lastError: problem })]
}

function findProblem(services: KeyServices, workspace: string, provider: AiProvider): string | null {
  const account = findConnectedAccount(services, workspace, provider)
  // Must come first, because only a found account can tell whether it has credit.
  if ('problem' in account) return account.problem
  return account.hasNoCredit ? problemsFor(services, workspace).noCredit(AI_PROVIDER_NAMES[provider]) : null
}

const problemsFor = ({ records }: KeyServices, workspace: string) =>
  PROBLEMS[mainLanguageOf(records, workspace)]
