/*
 * Gathers the areas of the backend in one list, so that a new area takes effect by being added to
 * `ALL`.
 */
import { account } from './account/area.ts'
import { admin } from './admin/area.ts'
import { apps } from './apps/area.ts'
import type { Area } from './area.ts'
import { assistant } from './assistant/area.ts'
import { brand } from './brand/area.ts'
import { channels } from './channels/area.ts'
import { flows } from './flows/area.ts'
import { inbox } from './inbox/area.ts'
import { mail } from './mail/area.ts'
import { manager } from './manager/area.ts'
import { media } from './media/area.ts'
import { pages } from './pages/area.ts'
import { posts } from './posts/area.ts'
import { workspaces } from './workspaces/area.ts'

/**
 * `satisfies` checks each area but keeps its exact type, which `AnyArea` needs.
 */
const ALL = [
  workspaces,
  account,
  posts,
  media,
  channels,
  inbox,
  flows,
  manager,
  brand,
  apps,
  mail,
  pages,
  assistant,
  admin,
] satisfies Area[]

/**
 * The same list with the general type, for code that treats all areas alike.
 */
export const AREAS: Area[] = ALL

export type AnyArea = (typeof ALL)[number]
