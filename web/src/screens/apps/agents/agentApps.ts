/*
 * Describes the AI apps a user can connect: which scopes each one offers, where its help page is
 * and which texts explain its setup. Screens take an `AgentApp` from the table and pass it to the
 * two functions, which find the help path and the setup steps. Claude is the one app whose result
 * depends on a variant. An id added to `AgentAppId` also needs an entry in the steps table, or the
 * lookup at the end no longer compiles.
 */
import { API_SCOPES, type ApiScope } from '../../../../../shared/apps/apiScopes.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

export type AgentAppId = 'muse' | 'claude' | 'chatgpt' | 'codex' | 'cursor'

export type ClaudeVariant = 'desktop' | 'code'

export interface AgentApp {
  id: AgentAppId
  /** The name of the app's logo in `BrandMark`. */
  brand: string
  scopes: readonly ApiScope[]
  /**
   * The type doesn't check that this is one of the app's own `scopes`, so keep the two in step.
   */
  recommended: ApiScope
  /** The path of the app's help page on Brindlemark's web site. */
  help: string
  /** Programs of the same maker that are set up differently. */
  variants?: readonly ClaudeVariant[]
}

export const AGENT_APPS: readonly AgentApp[] = [
  { id: 'muse', brand: 'meta', scopes: ['draft'], recommended: 'draft', help: '/muse' },
  {
    id: 'claude',
    brand: 'anthropic',
    scopes: API_SCOPES,
    recommended: 'draft',
    help: '/help/mcp#claude-desktop',
    variants: ['desktop', 'code'],
  },
  {
    id: 'chatgpt',
    brand: 'openai',
    scopes: API_SCOPES,
    recommended: 'draft',
    help: '/help/apps#chatgpt',
  },
  { id: 'codex', brand: 'codex', scopes: API_SCOPES, recommended: 'draft', help: '/help/mcp#codex' },
  { id: 'cursor', brand: 'cursor', scopes: API_SCOPES, recommended: 'draft', help: '/help/mcp#cursor' },
]

export const agentAppHelpPath = (app: AgentApp, variant?: ClaudeVariant): string =>
  variant === 'code' ? '/help/mcp#claude-code' : app.help

/** `snippet` is the number of the step that has the text to paste, counted from 1. */
const AGENT_SETUP_STEPS = {
  muse: {
    steps: ['apps.muse.step1', 'apps.muse.step2', 'apps.muse.step3', 'apps.muse.step4'],
    snippet: 1,
  },
  'claude.desktop': {
    steps: [
      'apps.claude.desktop.step1',
      'apps.claude.desktop.step2',
      'apps.claude.desktop.step3',
      'apps.claude.desktop.step4',
    ],
    snippet: 3,
  },
  'claude.code': { steps: ['apps.claude.code.step1', 'apps.claude.code.step2'], snippet: 1 },
  chatgpt: {
    steps: [
      'apps.chatgpt.step1',
      'apps.chatgpt.step2',
      'apps.chatgpt.step3',
      'apps.chatgpt.step4',
      'apps.chatgpt.step5',
      'apps.chatgpt.step6',
    ],
    snippet: 3,
  },
  codex: { steps: ['apps.codex.step1', 'apps.codex.step2', 'apps.codex.step3'], snippet: 2 },
  cursor: { steps: ['apps.cursor.step1', 'apps.cursor.step2', 'apps.cursor.step3'], snippet: 2 },
} as const

interface AppSetup {
  steps: readonly MessageKey[]
  snippet: number
}

/**
 * The table has no plain `claude` key. Claude without a variant becomes `claude.desktop` with four
 * steps, and with `code` it becomes `claude.code` with two. Other apps ignore the variant.
 */
export const getAppSetup = (app: AgentApp, variant: ClaudeVariant = 'desktop'): AppSetup =>
  AGENT_SETUP_STEPS[app.id === 'claude' ? (`claude.${variant}` as const) : app.id]
