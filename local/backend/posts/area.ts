/*
 * Gathers the operations, argument readers, jobs and routes for posts into one object, which
 * `satisfies` checks against `PostOperations`.
 */
import type { PostOperations } from '../../../shared/posts/operations.ts'
import type { Area } from '../area.ts'
import { postArguments } from './arguments.ts'
import { evergreen, evergreenJob } from './evergreen.ts'
import { failureMailJob } from './failureMail.ts'
import { posts as operations, publishingJob } from './posts.ts'
import { REVIEW_PATH, reviewHandler } from './reviewPage.ts'
import { reviews } from './reviews.ts'
import { writing } from './writing.ts'

/**
 * If two of the spread groups had an operation of the same name, the later one would silently win.
 */
export const posts = {
  operations: { ...evergreen, ...operations, ...reviews, ...writing },
  arguments: postArguments,
  jobs: (services) => [publishingJob(services), evergreenJob(services), failureMailJob(services)],
  routes: (services) => [[REVIEW_PATH, reviewHandler(services)]],
} satisfies Area<PostOperations>
