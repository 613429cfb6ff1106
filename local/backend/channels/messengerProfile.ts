/*
 * Reads and saves the chat settings of a channel and creates its default reply. Settings are kept
 * in two forms: the channel record holds what the editor entered, and the account record holds the
 * live form, in which flows are payloads. Reading returns the live form. Saving trims the input,
 * validates it, checks the channel's status and rights, and only then writes both forms together.
 */
import { type Channel, isActive } from '../../../shared/channels/channelHealth.ts'
import {
  CHAT_MENU_PLATFORMS,
  type LiveMessengerProfile,
  type MessengerProfile,
} from '../../../shared/channels/messengerProfile.ts'
import type {
  ChannelOperations,
  MessengerProfileInput,
  ProfileError,
} from '../../../shared/channels/operations.ts'
import { listFlowsOnChannel } from '../../../shared/flows/listFlowsOnChannel.ts'
import { normalizeFlow } from '../../../shared/flows/normalizeFlow.ts'
import type { Locale } from '../../../shared/locales.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { mergeRecord, newId, patchRecord } from '../../documents/records.ts'
import { customerLocaleOf, workspaceLocaleOf } from '../../language.ts'
import { buildAccountWrite, readAccountRecord } from '../../platforms/accountRecord.ts'
import { isRightDenied } from '../../platforms/isRightDenied.ts'
import type { RecordServices } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type OperationsOf, refuseWith } from '../call.ts'
import { flowOf, listFlows } from '../flows/flowRecords.ts'
import { checkMessengerProfile } from './checkMessengerProfile.ts'
import { REFUSALS } from './refusals.ts'
import { requireChannel } from './requireChannel.ts'

/**
 * The type demands an entry for each locale, so a new language can't be added without its texts.
 */
const DEFAULT_REPLY: Record<Locale, { name: string; text: string }> = {
  en: {
    name: 'Default reply',
    text: 'Thanks for your message! We answer as soon as we can, usually within a day.',
  },
  sv: {
    name: 'Standardsvar',
    text: 'Tack för ditt meddelande! Vi svarar så snart vi kan, oftast inom ett dygn.',
  },
  de: {
    name: 'Standardantwort',
    text: 'Danke für deine Nachricht! Wir antworten, so schnell wir können, meist innerhalb eines Tages.',
  },
  fr: {
    name: 'Réponse par défaut',
    text: 'Merci pour votre message ! Nous vous répondons vite, généralement sous 24 heures.',
  },
  es: {
    name: 'Respuesta por defecto',
    text: '¡Gracias por tu mensaje! Te respondemos en cuanto podamos, normalmente en menos de un día.',
  },
  pt: {
    name: 'Resposta padrão',
    text: 'Obrigado pela mensagem! Respondemos assim que der, geralmente em até um dia.',
  },
}

export const messengerProfile = {
  getMessengerProfile(call) {
    const { wsId, channel } = requireChannel(call, CHAT_MENU_PLATFORMS)
    // A problem with the channel is returned as part of the answer here, whereas
    // `setMessengerProfile` refuses the call.
    const error = findProfileError(call, wsId, channel)
    return error ? { error } : { profile: readAccountRecord(call, channel).chatMenu ?? EMPTY_PROFILE }
  },

  setMessengerProfile(call) {
    const { wsId, path, channel } = requireChannel(call, CHAT_MENU_PLATFORMS)
    // Trimming has to come before the check, which refuses only empty texts and would let a lone
    // space pass.
    const profile = trimProfile(call.argument, channel)
    checkMessengerProfile(call, profile, channel.platform, (flowId) =>
      Boolean(flowOf(call, `workspaces/${wsId}`, flowId)),
    )

    // Comes after the input check, so invalid settings are refused without recording an error on
    // the channel.
    const problem = findProfileError(call, wsId, channel)
    if (problem) {
      // Always stored in English, because the client looks for the word "permission" in this error.
      const lastError = REFUSALS.en[problem]
      // Patches the one nested field, so the settings saved earlier stay as they are. It has to be
      // committed before `refuseWith` ends the call.
      call.records.commit([
        patchRecord(path, [{ path: ['messengerProfile', 'lastError'], value: lastError }]),
      ])
      refuseWith(call, REFUSALS, problem)
    }
    // Both forms go into one commit, so that the channel and the account can't end up with
    // different settings.
    call.records.commit([
      buildAccountWrite(call, channel, { chatMenu: toLiveProfile(profile) }),
      mergeRecord(path, { messengerProfile: { ...profile, syncedAt: new Date(call.clock.now()) } }),
    ])
    // Returns the trimmed profile, so the client sees what was stored and not what it sent.
    return { profile }
  },

  createDefaultReplyFlow(call) {
    const { wsId, caller, channel } = requireChannel(call, CHAT_MENU_PLATFORMS)
    // Makes repeated calls harmless: a default reply that already covers this channel is returned,
    // including one that covers all channels.
    const [existing] = listFlowsOnChannel(
      listFlows(call, `workspaces/${wsId}`, 'default_reply'),
      'default_reply',
      channel.id,
    )
    if (existing) return { flowId: existing.id }

    // The name is for the people in the workspace and the text is for their customers. A Swedish
    // workspace with German customers gets the name "Standardsvar" and the German text.
    const { name } = DEFAULT_REPLY[workspaceLocaleOf(call.records, `workspaces/${wsId}`)]
    const { text } = DEFAULT_REPLY[customerLocaleOf(call.records, `workspaces/${wsId}`)]
    // In a suspended workspace the flow is still created, but switched off.
    const flow = normalizeFlow({
      name,
      enabled: !getWorkspaceFlags(call.records, `workspaces/${wsId}`).isSuspended,
      template: 'default_reply',
      trigger: { type: 'default_reply', channelIds: [channel.id] },
      steps: [{ type: 'message', text }],
    })
    const flowId = newId()
    // One moment is used for both dates, so a new flow has equal `createdAt` and `updatedAt`.
    const now = new Date(call.clock.now())
    call.records.set(recordPath(`workspaces/${wsId}`, 'flows', flowId), {
      ...flow,
      createdBy: caller.uid,
      createdAt: now,
      updatedAt: now,
    })
    return { flowId }
  },
} satisfies Partial<OperationsOf<ChannelOperations>>

/**
 * The answer for an account whose chat settings have never been saved.
 */
const EMPTY_PROFILE: LiveMessengerProfile = { iceBreakers: [], menu: [], getStarted: false, greeting: '' }

/**
 * The status is checked first, so a channel that is both inactive and without the right reports
 * `token_expired`.
 */
function findProfileError(
  services: RecordServices,
  wsId: string,
  channel: Channel,
): ProfileError | undefined {
  if (!isActive(channel)) return 'token_expired'
  return isRightDenied(services, wsId, channel.id, 'chatMenu') ? 'no_permission' : undefined
}

/** Only Messenger has a start button and a greeting. */
function trimProfile(
  { iceBreakers, menu, getStarted, greeting }: MessengerProfileInput,
  { platform }: Channel,
): MessengerProfile {
  const isMessenger = platform === 'facebook'
  // A menu item keeps only the target that fits its type: a flow item with the link "half written"
  // is stored with an empty link. A greeting of nothing but spaces becomes null, the same as no
  // greeting.
  return {
    iceBreakers: iceBreakers.map(({ question, flowId }) => ({ question: question.trim(), flowId })),
    menu: menu.map((item) => ({
      type: item.type,
      title: item.title.trim(),
      flowId: item.type === 'flow' ? item.flowId : '',
      url: item.type === 'url' ? item.url.trim() : '',
    })),
    getStarted: isMessenger && getStarted,
    greeting: (isMessenger && greeting?.trim()) || null,
  }
}

/**
 * Converts the stored form into the live one. The type is left out, because an item has either a
 * `url` or a payload: flow `f1` becomes `start:f1`. A missing greeting turns from null into an
 * empty string.
 */
const toLiveProfile = ({
  iceBreakers,
  menu,
  getStarted,
  greeting,
}: MessengerProfile): LiveMessengerProfile => ({
  iceBreakers: iceBreakers.map(({ question, flowId }) => ({ question, payload: `start:${flowId}` })),
  menu: menu.map(({ type, title, flowId, url }) =>
    type === 'url' ? { title, url } : { title, payload: `start:${flowId}` },
  ),
  getStarted,
  greeting: greeting ?? '',
})
