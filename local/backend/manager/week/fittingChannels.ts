/*
 * Tries content out as one post for all given channels and keeps the channels for which no problem
 * is reported.
 */
import { postProblems } from '../../../publishing/postProblems.ts'
import type { PublishingServices } from '../../../services.ts'
import { newPost } from '../newPost.ts'

interface Content {
  text: string
  hashtags?: string[]
  mediaIds: string[]
}

/** The accounts that take a post as it is; all, when none does. */
export function fittingChannels(
  services: PublishingServices,
  workspace: string,
  content: Content,
  channelIds: string[],
): string[] {
  const { post } = newPost(services, workspace, { ...content, channelIds, uid: '', source: '' })
  const problems = postProblems(services, workspace, post)
  const fitting = channelIds.filter((id) => !problems[id])
  // An empty result therefore means that `channelIds` was empty, not that every channel had a
  // problem.
  return fitting.length > 0 ? fitting : channelIds
}
