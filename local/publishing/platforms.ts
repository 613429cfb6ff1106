/*
 * Simulates how social platforms answer a post, with a behaviour that can be set per channel. The
 * choice is a small record under the workspace: the form handler writes it through `setBehaviour`,
 * and `platformAnswer` reads it and turns it into a number of steps and perhaps a refusal. A
 * channel without such a record takes every post. The page itself is built from the same records,
 * so it shows what the next post will meet.
 */
import type { Channel } from '../../shared/channelHealth.ts'
import type { Platform } from '../../shared/channelSpecs.ts'
import { PLATFORM_NAMES } from '../../shared/platform.ts'
import type { TikTokCreatorInfo } from '../../shared/posts/tiktok.ts'
import { escapeHtml, type Handler, readBody } from '../http.ts'
import { sendPage } from '../page.ts'
import type { RecordServices } from '../services.ts'

/** How a platform answers. Anything but `works` is asked for, by a test or at /local/channels. */
export type Behaviour = keyof typeof BEHAVIOURS

/**
 * The keys are what gets stored and what the form sends, so renaming one orphans records that hold
 * the old key. The texts are only the labels of the options.
 */
const BEHAVIOURS = {
  works: 'takes every post',
  fails: 'refuses every post',
  waits: 'asks for patience',
  holds: 'holds video uploads',
}

interface Refusal {
  error: string
  errorCode: string
}

/** Platforms that put a post off with a code of their own. The others only take their time. */
const PUT_OFF: Partial<Record<Platform, Partial<Record<Behaviour, Refusal>>>> = {
  youtube: {
    waits: { errorCode: 'youtube_daily_quota', error: 'the upload limit for today is reached.' },
    holds: { errorCode: 'youtube_upload_paused', error: 'The upload is paused and carries on by itself.' },
  },
  x: {
    waits: { errorCode: 'x_429', error: 'the account has posted a lot in a short time.' },
    holds: { errorCode: 'x_upload_paused', error: 'The upload is paused and carries on by itself.' },
  },
  tiktok: {
    waits: { errorCode: 'tiktok_processing', error: 'TikTok is still processing the video.' },
    holds: { errorCode: 'tiktok_upload_paused', error: 'The upload is paused and carries on by itself.' },
  },
}

/** How many steps a platform takes that is slow and has no code for it. */
const SLOW_STEPS = 40

/**
 * `workspace` is the whole path, such as `workspaces/w1`, not the bare id. Reading and writing
 * share this function so that they can't drift apart.
 */
const behaviourPath = (workspace: string, channelId: string) => `${workspace}/localBehaviours/${channelId}`

/**
 * Takes the bare workspace id and adds the prefix itself. It doesn't check that the channel
 * exists; `channelsHandler` does that before calling.
 */
export function setBehaviour(
  services: RecordServices,
  wsId: string,
  channelId: string,
  behaviour: Behaviour,
): void {
  services.records.set(behaviourPath(`workspaces/${wsId}`, channelId), { behaviour })
}

/** What the platform says to a post: nothing, when it takes it, after so many steps. */
export function platformAnswer(
  { records }: RecordServices,
  workspace: string,
  { id, platform }: Channel,
): { refusal?: Refusal; steps: number } {
  const stored = records.get<{ behaviour: Behaviour }>(behaviourPath(workspace, id))
  const behaviour = stored?.behaviour ?? 'works'
  if (behaviour === 'works') return { steps: 1 }
  const name = PLATFORM_NAMES[platform as Platform]
  if (behaviour === 'fails') {
    const error = `${name} did not take the post, as somebody asked for at /local/channels.`
    // A plain refusal is the same for each platform, apart from the name in the text, and comes
    // after a single step.
    return { steps: 1, refusal: { error, errorCode: 'refused' } }
  }
  // With `waits`, YouTube has an entry and refuses after 1 step with `youtube_daily_quota`.
  // Instagram has none, so it gets 40 steps and no refusal: the post is late but accepted.
  const refusal = PUT_OFF[platform as Platform]?.[behaviour]
  return refusal ? { steps: 1, refusal } : { steps: SLOW_STEPS }
}

/** What TikTok would say of a sample account. */
export const creatorInfoOf = ({ name, handle }: Channel): TikTokCreatorInfo => ({
  canPost: true,
  nickname: name,
  username: handle,
  privacyLevelOptions: ['PUBLIC_TO_EVERYONE', 'MUTUAL_FOLLOW_FRIENDS', 'SELF_ONLY'],
  commentDisabled: false,
  duetDisabled: true,
  stitchDisabled: false,
  maxVideoPostDurationSec: 600,
})

export const CHANNELS_PATH = '/local/channels'

/** Where whoever tries the product out makes a platform refuse, wait or hold. */
export function channelsHandler(services: RecordServices): Handler {
  return async (request, response) => {
    const { records } = services
    if (request.method === 'POST') {
      // A form without a `behaviour` field matches no key below, so it changes nothing.
      const form = new URLSearchParams((await readBody(request)).toString('utf8'))
      const [wsId = '', channelId = '', behaviour = ''] = ['wsId', 'channelId', 'behaviour'].map(
        (name) => form.get(name) ?? '',
      )
      const isKnown = records.get(`workspaces/${wsId}/channels/${channelId}`) && behaviour in BEHAVIOURS
      // Browsers set this header themselves, and it says `same-origin` only for a form of this
      // very site. Without the header, nothing is stored either.
      if (isKnown && request.headers['sec-fetch-site'] === 'same-origin') {
        setBehaviour(services, wsId, channelId, behaviour as Behaviour)
      }
      // Status 303 makes the browser fetch the page with GET, so reloading doesn't send the form
      // again. Input that was ignored gets the same redirect, without an error.
      response.writeHead(303, { Location: CHANNELS_PATH }).end()
      return
    }
    const workspaces = records.list<{ name: string }>('workspaces').map(({ id: wsId, name }) => {
      const channels = records.list<Channel>(`workspaces/${wsId}/channels`)
      const forms = channels.map((channel) => channelForm(services, wsId, channel))
      return `<article><h2>${escapeHtml(name)}</h2>${forms.join('')}</article>`
    })
    sendPage(response, 'How the platforms answer', workspaces)
  }
}

function channelForm(
  { records }: RecordServices,
  wsId: string,
  { id, platform, name = '' }: Channel,
): string {
  const path = behaviourPath(`workspaces/${wsId}`, id)
  const current = records.get<{ behaviour: Behaviour }>(path)?.behaviour ?? 'works'
  // The option that matches the stored behaviour is preselected, so the page shows the current
  // state after the redirect.
  const options = Object.entries(BEHAVIOURS).map(
    ([key, label]) => `<option value="${key}"${key === current ? ' selected' : ''}>${label}</option>`,
  )
  // The hidden fields tell the handler which channel is meant. Choosing an option submits the form
  // at once, which is why it has no button.
  return `<form method="post"><input type="hidden" name="wsId" value="${escapeHtml(wsId)}">
    <input type="hidden" name="channelId" value="${escapeHtml(id)}">
    <label>${platform}: ${escapeHtml(name)} 
    <select name="behaviour" onchange="this.form.submit()">${options.join('')}</select></label></form>`
}
