/*
 * Lets an agent read what it needs before it writes: the brand profile and the connected channels.
 * Both tools need just the `read` scope and take no arguments, and work on the workspace of the
 * call.
 */
import { BRAND_PROFILE_FIELDS } from '../../../../../shared/brand/brand.ts'
import { channelLabel } from '../../../../../shared/channels/channelSpecs.ts'
import { loadBrand } from '../../../../brandRecord.ts'
import { findAccountProblem } from '../../../../publishing/postProblems.ts'
import { listChannels } from '../../../manager/channels.ts'
import type { Tool } from './tool.ts'

export const workspaceTools: Record<string, Tool> = {
  get_brand: {
    title: 'Brand profile',
    description:
      'How the business speaks and looks: its voice, audience, what to do and avoid, colours. Read it before you write.',
    scope: 'read',
    input: {},
    run({ records, workspace }) {
      const brand = loadBrand(records, workspace)
      // A filled field becomes one pair of name and text. An empty one becomes an empty list,
      // which `flatMap` drops, so the agent doesn't see blank fields.
      const texts = BRAND_PROFILE_FIELDS.flatMap((field) => (brand[field] ? [[field, brand[field]]] : []))
      return {
        business: records.get(workspace)?.name,
        language: brand.language || undefined,
        ...Object.fromEntries(texts),
        standingInstructions: brand.standingInstructions || undefined,
        palette: brand.kit?.palette,
      }
    },
  },

  list_channels: {
    title: 'Channels',
    description: 'The connected social accounts, with the ids that drafts are written for.',
    scope: 'read',
    input: {},
    // `findAccountProblem` can give null, which JSON would keep. As undefined, `problem` is absent
    // for a channel that works.
    run: ({ records, workspace }) =>
      listChannels(records, workspace).map((channel) => ({
        id: channel.id,
        platform: channelLabel(channel.platform),
        name: channel.name,
        handle: channel.handle,
        problem: findAccountProblem(channel) ?? undefined,
      })),
  },
}
