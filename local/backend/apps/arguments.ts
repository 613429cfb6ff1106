/*
 * Reads the untyped arguments of the app operations into the types that their handlers expect.
 * Each operation has one reader per field, and a reader either returns the value or throws, so a
 * handler doesn't run on a refused argument. Readers used by several operations are defined first,
 * so that the same field follows the same rule.
 */
import { normalizeAiModels } from '../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDERS } from '../../../shared/apps/aiProviders.ts'
import { KEY_NAME_MAX } from '../../../shared/apps/apiKey.ts'
import { API_SCOPES } from '../../../shared/apps/apiScopes.ts'
import { BOOKING_PROVIDERS } from '../../../shared/apps/bookings.ts'
import { MAILCHIMP_STATUSES } from '../../../shared/apps/mailchimp.ts'
import type { AppOperations } from '../../../shared/apps/operations.ts'
import { parseNonEmptyText, parseTextOrEmpty } from '../../../shared/stored.ts'
import { StatusError } from '../../status.ts'
import {
  type ArgumentReaders,
  optional,
  readBoolean,
  readFlag,
  readId,
  readOneOf,
  readOptionalId,
  readText,
} from '../argumentReaders.ts'

/**
 * Credentials are required here, so an empty one is refused before a handler contacts the
 * provider.
 */
const readKey = readText({ required: true })
const readProvider = readOneOf(AI_PROVIDERS)
/**
 * Shared by the operations that name an AI provider. `connectAiProvider` spreads it and adds the
 * key.
 */
const providerFields = { wsId: readId, provider: readProvider }

/** These texts are read exactly as they were sent, because OAuth compares the redirect URI with the registered one. */
const clientFields = { clientId: parseTextOrEmpty, redirectUri: parseTextOrEmpty }

/** Doesn't trim the OAuth `state`, because the app that asks for access must get it back unchanged. */
function readState(value: unknown): string {
  const state = parseTextOrEmpty(value)
  // A text of 500 characters passes and one of 501 is refused. Cutting it instead would send a
  // changed `state` back to the app.
  if (state.length > 500) throw new StatusError('INVALID_ARGUMENT', '"state" is too long.')
  return state
}

/**
 * Turns a missing id into null, so that the handler gets an explicit "none chosen" instead of
 * undefined.
 */
const readIdOrNull = (value: unknown, name: string) => readOptionalId(value, name) ?? null
const readNameOrNull = (value: unknown) => parseNonEmptyText(value) ?? null

export const appArguments: ArgumentReaders<AppOperations> = {
  connectAiProvider: { ...providerFields, apiKey: readKey },
  listAiModels: providerFields,
  saveAiSettings: {
    wsId: readId,
    // Null is a real choice here, the built-in AI, so it must pass before `readProvider`, which
    // knows just the names of providers.
    active: (value, name) => (value === null ? null : readProvider(value, name)),
    modelsFor: optional(readProvider),
    // The empty texts come first, so a model that `normalizeAiModels` leaves out stays empty and
    // `saveModels` refuses it. The result is an object in any case, so `modelsFor` decides whether
    // models are saved.
    models: (value) => ({ compose: '', light: '', ...normalizeAiModels(value) }),
  },
  disconnectAiProvider: providerFields,

  createApiKey: {
    wsId: readId,
    name: readText({ required: true, max: KEY_NAME_MAX }),
    scope: readOneOf(API_SCOPES),
  },
  revokeApiKey: { wsId: readId, keyId: readId },

  mcpOAuthClient: clientFields,
  mcpOAuthApprove: {
    ...clientFields,
    wsId: readId,
    scope: readOneOf(API_SCOPES),
    codeChallenge: readText(),
    codeChallengeMethod: parseTextOrEmpty,
    state: readState,
  },
  mcpOAuthDeny: { ...clientFields, state: readState },

  connectCalendly: { wsId: readId, token: readKey },
  connectAcuity: { wsId: readId, userId: readKey, apiKey: readKey },
  bookingWebhookAddress: { wsId: readId, renew: readFlag },
  disconnectBooking: { wsId: readId, provider: readOneOf(BOOKING_PROVIDERS) },

  connectStripeSales: { wsId: readId, key: readKey },
  disconnectStripeSales: { wsId: readId },

  saveLinkTags: { wsId: readId, utm: readBoolean },

  connectMailchimp: { wsId: readId, apiKey: readText() },
  listMailchimpAudiences: { wsId: readId },
  saveMailchimpSettings: {
    wsId: readId,
    audienceId: readIdOrNull,
    audienceName: readNameOrNull,
    segmentId: readIdOrNull,
    status: readOneOf(MAILCHIMP_STATUSES),
    syncTags: readBoolean,
  },
  syncMailchimpNow: { wsId: readId },
  disconnectMailchimp: { wsId: readId },
  previewMailchimpImport: { wsId: readId, listId: readId },
  runMailchimpImport: { wsId: readId, listId: readId, listName: readNameOrNull, confirmed: readFlag },
}
