import { type AiIntegration, normalizeAiIntegration } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../shared/apps/aiProviders.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { mergeRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { languageOf } from '../../language.ts'
import { aiAccountOf } from '../../platforms/aiProviders/aiAccounts.ts'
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

export const ownAiPath = (workspace: string): string => pathIn(workspace, 'integrations', 'ai')

/** Under which name the workspace's secrets hold the key. */
export const aiKeyName = (provider: AiProvider): string => `ai-${provider}`

export const ownAiOf = ({ records }: KeyServices, workspace: string): AiIntegration =>
  normalizeAiIntegration(records.get(ownAiPath(workspace)))

/** What the provider offers for the key that the workspace has connected, or why there is nothing. */
export function connectedAccount(services: KeyServices, workspace: string, provider: AiProvider) {
  const account = aiAccountOf(provider, services.secrets.read(workspace, aiKeyName(provider)))
  return account ?? { problem: problemsFor(services, workspace).keyGone(AI_PROVIDER_NAMES[provider]) }
}

/** Whether the built-in AI holds the talks with the agent, though another is in use: its tools are made for Claude. */
export function talksWithoutOwnAi(services: KeyServices, workspace: string): boolean {
  const { provider = 'anthropic' } = ownAiOf(services, workspace)
  return provider !== 'anthropic'
}

export function worksOnOwnKey(services: KeyServices, workspace: string): boolean {
  const { provider } = ownAiOf(services, workspace)
  return provider !== undefined && problemOf(services, workspace, provider) === null
}

/** Notes whether the workspace's own key could do a piece of work. Where it can't, the built-in AI steps in. */
export function ownAiWrites(services: KeyServices, workspace: string): Write[] {
  const { provider, lastError = null } = ownAiOf(services, workspace)
  if (!provider) return []
  const problem = problemOf(services, workspace, provider)
  return problem === lastError ? [] : [mergeRecord(ownAiPath(workspace), { lastError: problem })]
}

function problemOf(services: KeyServices, workspace: string, provider: AiProvider): string | null {
  const account = connectedAccount(services, workspace, provider)
  if ('problem' in account) return account.problem
  return account.isEmpty ? problemsFor(services, workspace).noCredit(AI_PROVIDER_NAMES[provider]) : null
}

const problemsFor = ({ records }: KeyServices, workspace: string) => PROBLEMS[languageOf(records, workspace)]
