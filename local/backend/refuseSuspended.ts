/*
 * Refuses a call in the caller's language when the workspace's flags say that it is suspended, and
 * otherwise returns, so it has to run before anything is sent or shared.
 */
import type { MainLanguage } from '../../shared/locales.ts'
import { getWorkspaceFlags } from '../workspaceFlags.ts'
import { type Call, callerLanguageOf, refuse } from './call.ts'

const SENTENCES: Record<MainLanguage, string> = {
  en: 'This workspace is suspended, so nothing can be sent or shared right now.',
  sv: 'Arbetsytan är avstängd, så inget kan skickas eller delas just nu.',
}

export function refuseSuspended(call: Call, workspace: string): void {
  if (getWorkspaceFlags(call.records, workspace).isSuspended) refuse(SENTENCES[callerLanguageOf(call)])
}
