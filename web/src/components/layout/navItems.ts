/*
 * Works out what the navigation shows for a workspace and how it reacts to the current path.
 * `navGroups` turns the workspace's settings into ordered groups of `NAV_ITEMS` keys, and
 * `availableItems` flattens these into the list from which `phoneBarItems` picks. The remaining
 * functions match a path against an item and choose the target of the button for new content. They
 * all compute their result from their arguments, so callers pass in the workspace, the path and
 * the stored choice.
 */
import {
  CalendarDays,
  ChartNoAxesColumn,
  Contact,
  House,
  Image,
  Inbox,
  LayoutPanelTop,
  type LucideIcon,
  Mail,
  MessageCircleReply,
  Radio,
  Send,
  Settings,
  Smile,
  Workflow,
} from 'lucide-react'
import type { MessageKey } from '../../i18n/messages.ts'
import { MAX_PHONE_BAR_ITEMS } from '../../utils/maxPhoneBarItems.ts'

export type ProductPart = 'brindlesocial' | 'brindlechat' | 'brindlemail'

/** Each key is also the item's path below `/w/{wsId}/`. */
export const NAV_ITEMS = {
  dashboard: { label: 'nav.dashboard', icon: House },
  calendar: { label: 'nav.calendar', icon: CalendarDays },
  queue: { label: 'nav.queue', icon: Send },
  manager: { label: 'nav.manager', icon: Smile },
  media: { label: 'nav.media', icon: Image },
  analytics: { label: 'nav.analytics', icon: ChartNoAxesColumn },
  inbox: { label: 'nav.inbox', icon: Inbox },
  flows: { label: 'nav.flows', icon: MessageCircleReply },
  contacts: { label: 'nav.contacts', icon: Contact },
  mail: { label: 'nav.campaigns', icon: Mail },
  'mail/automations': { label: 'nav.mailAutomations', icon: Workflow },
  channels: { label: 'nav.channels', icon: Radio },
  settings: { label: 'nav.settings', icon: Settings },
  pages: { label: 'nav.landingPages', icon: LayoutPanelTop },
} as const satisfies Record<string, { label: MessageKey; icon: LucideIcon }>

export type NavItemKey = keyof typeof NAV_ITEMS

export interface NavGroup {
  id: ProductPart | 'top' | 'library' | 'bottom'
  title?: MessageKey
  colour?: string
  items: NavItemKey[]
  /** The workspace does not have this part of the product. */
  isClosed?: boolean
  /** The label of a disabled item that is marked as coming soon. */
  soon?: MessageKey
}

const NAV_TOP: NavItemKey[] = ['dashboard', 'calendar', 'manager']
const NAV_LIBRARY: NavItemKey[] = ['contacts', 'media', 'channels']
const NAV_BOTTOM: NavItemKey[] = ['settings']

const NAV_PARTS: { id: ProductPart; title: MessageKey; items: NavItemKey[] }[] = [
  { id: 'brindlesocial', title: 'nav.part.social', items: ['queue', 'analytics'] },
  { id: 'brindlechat', title: 'nav.part.chat', items: ['inbox', 'flows'] },
  { id: 'brindlemail', title: 'nav.part.email', items: ['mail', 'mail/automations', 'pages'] },
]

interface NavWorkspace {
  /** The ids of the `ProductPart`s that the navigation leaves out. */
  hiddenParts?: unknown
  brindlemail?: unknown
  pages?: unknown
}

export function navGroups(workspace: NavWorkspace | null): NavGroup[] {
  // The field is `unknown`, so anything but an array hides nothing. Only the product parts are
  // filtered by it; the top, library and bottom groups stay.
  const hidden = Array.isArray(workspace?.hiddenParts) ? workspace.hiddenParts : []
  const parts = NAV_PARTS.filter(({ id }) => !hidden.includes(id)).map((part): NavGroup => {
    const colour = `var(--part-${part.id})`
    if (part.id !== 'brindlemail') return { ...part, colour }
    // The closed part keeps its title in the navigation but has no items, so its keys are missing
    // from `availableItems` too. A `null` workspace also ends up here.
    if (workspace?.brindlemail !== true) return { ...part, colour, items: [], isClosed: true }
    if (workspace.pages === true) return { ...part, colour }
    return { ...part, colour, items: part.items.filter((key) => key !== 'pages'), soon: 'nav.landingPages' }
  })
  return [
    { id: 'top', items: NAV_TOP },
    ...parts,
    { id: 'library', title: 'nav.library', colour: 'var(--bm-is)', items: NAV_LIBRARY },
    { id: 'bottom', items: NAV_BOTTOM },
  ]
}

export const availableItems = (workspace: NavWorkspace | null): NavItemKey[] =>
  navGroups(workspace).flatMap(({ items }) => items)

const PHONE_BAR_DEFAULT: NavItemKey[] = [
  'dashboard',
  'calendar',
  'manager',
  'flows',
  'queue',
  'inbox',
  'channels',
]

export function phoneBarItems(stored: string[] | null, available: NavItemKey[]): NavItemKey[] {
  // Used only to see whether a stored key exists in this workspace. If none does, or nothing is
  // stored, the defaults apply.
  const chosen = available.filter((key) => stored?.includes(key))
  // The set drops duplicates and keeps the stored order: `['media', 'inbox', 'media']` gives
  // media, then inbox, if both are available.
  const favourites = chosen.length > 0 ? new Set(stored) : PHONE_BAR_DEFAULT
  return [...favourites]
    .filter((key): key is NavItemKey => available.includes(key as NavItemKey))
    .slice(0, MAX_PHONE_BAR_ITEMS)
}

export function isActiveItem(key: NavItemKey, wsId: string, pathname: string): boolean {
  const path = `/w/${wsId}/${key}`
  // The added slash keeps `/w/w1/mailbox` from matching `mail`, while `/w/w1/mail/m1` does match.
  if (pathname !== path && !pathname.startsWith(`${path}/`)) return false
  // `mail/automations` is an item of its own below the path of `mail`. Without this, both would be
  // active on `/w/w1/mail/automations`.
  return key !== 'mail' || !pathname.startsWith(`${path}/automations`)
}

export function newButtonTarget(
  pathname: string,
  wsId: string,
  workspace: NavWorkspace | null,
): { to: string; key: MessageKey } {
  // `/w/w1/inbox/c1` splits into `''`, `w`, `w1`, `inbox` and `c1`, so index 3 is the section. A
  // shorter path gives an empty section and leads to a new post.
  const section = pathname.split('/')[3] ?? ''
  if (['inbox', 'flows', 'chat'].includes(section)) {
    return { to: `/w/${wsId}/flows/new`, key: 'nav.newAutomation' }
  }
  // Without the mail part, these sections fall through to a new post.
  if (['mail', 'email', 'pages'].includes(section) && workspace?.brindlemail === true) {
    return { to: `/w/${wsId}/mail?new=1`, key: 'nav.newEmail' }
  }
  return { to: `/w/${wsId}/compose`, key: 'nav.newPost' }
}
