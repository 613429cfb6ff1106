/*
 * Reads the raw arguments of the manager's operations into typed values before the operations see
 * them. Each operation has an entry with one reader per argument. Some readers repair or default
 * what they get, while others, such as the one for schedules, refuse it with an error.
 */
import type { ManagerOperations } from '../../../shared/manager/operations.ts'
import {
  MAX_ROUTINE_LENGTHS,
  normalizeSchedule,
  type RoutineSchedule,
} from '../../../shared/manager/routines.ts'
import type { PlanDecision } from '../../../shared/manager/weekPlan.ts'
import {
  parseIds,
  parseMap,
  parseNumber,
  parseOption,
  parseText,
  toRecord,
  trimTo,
} from '../../../shared/stored.ts'
import { StatusError } from '../../status.ts'
import { type ArgumentReaders, readFlag, readId, readOptionalId, readText } from '../argumentReaders.ts'

const MAX_TEXT = 10_000
const DEFAULT_POSTS_PER_WEEK = 3
const MAX_IDS = 100

const ROUTINE = { wsId: readId, routineId: readId }

export const managerArguments: ArgumentReaders<ManagerOperations> = {
  managerChat: {
    wsId: readId,
    text: readText({ required: true, max: MAX_TEXT }),
    threadId: (value, name) => readOptionalId(value, name) ?? null,
    // Without a `cardId` the message is about no card, and a `messageId` alone is ignored. With
    // one, both ids are read.
    about(value) {
      const { messageId, cardId } = toRecord(value)
      return cardId ? { messageId: readId(messageId, 'messageId'), cardId: readId(cardId, 'cardId') } : null
    },
  },
  managerApprove: { wsId: readId, threadId: readId, messageId: readId, cardId: readId },
  managerDeleteThread: { wsId: readId, threadId: readId },
  managerSuggestions: { wsId: readId },
  proposePlan: {
    wsId: readId,
    brief: readText({ max: 4000 }),
    // Zero also becomes the default, so nobody can ask for a plan without posts.
    perWeek: (value) => parseNumber(value) || DEFAULT_POSTS_PER_WEEK,
  },
  applyPlan: { wsId: readId, planId: readId, decisions: (value) => parseMap(value, readDecision) },
  managerSaveRoutine: {
    wsId: readId,
    routineId: readOptionalId,
    name: (value) => trimTo(value, MAX_ROUTINE_LENGTHS.name),
    // `managerSaveRoutine` refuses a long prompt itself, with a message for the member.
    prompt: readText({ max: Number.POSITIVE_INFINITY }),
    schedule: readSchedule,
    email: readFlag,
    // Only a literal `false` turns a routine off; one saved without this argument is on.
    enabled: (value) => value !== false,
  },
  managerDeleteRoutine: ROUTINE,
  managerRunRoutine: ROUTINE,
}

function readDecision(value: unknown): Partial<PlanDecision> {
  const { decision, text, time, date, channelIds, mediaIds } = toRecord(value)
  return {
    decision: parseOption(decision, ['approved', 'skipped']),
    text: parseText(text),
    time: parseText(time),
    date: parseText(date),
    channelIds: readIds(channelIds),
    mediaIds: readIds(mediaIds),
  }
}

/**
 * Anything but a list gives undefined. A longer list is cut without an error: of 150 ids, the
 * first 100 are read.
 */
const readIds = (value: unknown): string[] | undefined =>
  Array.isArray(value) ? parseIds(value.slice(0, MAX_IDS)) : undefined

function readSchedule(value: unknown): RoutineSchedule {
  const given = toRecord(value)
  const schedule = normalizeSchedule(given)
  // A schedule that normalizing had to change is refused instead of silently running at another
  // time. The comparison is strict, so a number sent as text fails if it is read as a number.
  // Parts that `normalizeSchedule` doesn't return are dropped without an error.
  if (Object.entries(schedule).some(([part, read]) => given[part] !== read)) {
    throw new StatusError('INVALID_ARGUMENT', 'Choose when the routine shall run.')
  }
  return schedule
}
