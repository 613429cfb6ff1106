/*
 * Says for each mail operation how its raw arguments are read before the operation gets them. Each
 * reader takes an unknown value and returns a typed one. Some replace a wrong value with null or
 * leave it out, while others refuse it with an error. The type ArgumentReaders ties the names to
 * MailOperations, so operations and readers have to change together.
 */
import { normalizeMail } from '../../../shared/mail/document/normalizeMail.ts'
import { normalizeSequence, SEQUENCE_ACTIONS } from '../../../shared/mail/mailSequences.ts'
import type { MailOperations } from '../../../shared/mail/operations.ts'
import { isRecord, parseMap, parseTextOrEmpty, parseTexts, toList } from '../../../shared/stored.ts'
import { StatusError } from '../../status.ts'
import {
  type ArgumentReaders,
  readFlag,
  readId,
  readOneOf,
  readOptionalId,
  readText,
} from '../argumentReaders.ts'
import { readFormSettings } from './forms/forms.ts'

const MAX_TEXT = 90_000
const MAX_BRIEF = 5000
const MAX_LINKS = 10

/**
 * Turns a missing id into null, so that operations see one value for "no segment".
 */
const readSegmentId = (value: unknown, name: string) => readOptionalId(value, name) ?? null

/**
 * Shared by the operations that need nothing but a campaign, and spread into those that need more.
 */
const campaignIds = { wsId: readId, campaignId: readId }

export const mailArguments: ArgumentReaders<MailOperations> = {
  ensureMailImage: { wsId: readId, mediaId: readId },

  aiEditMail: {
    wsId: readId,
    content: normalizeMail,
    requestText: readText({ required: true }),
    // A value that isn't a string counts as no selection instead of an error.
    selectedBlockId: (value) => (typeof value === 'string' ? value : null),
  },
  aiDraftMail: {
    wsId: readId,
    brief: readText({ required: true, max: MAX_BRIEF }),
    goal: readText({ max: MAX_BRIEF }),
    language: readText({ max: 10 }),
    // Cuts the list before it is parsed, so entries after the tenth are dropped without being
    // looked at, even if some of the first ten are unusable.
    links: (value) => parseTexts(toList(value).slice(0, MAX_LINKS)),
    usePosts: readFlag,
  },
  aiRewriteMailText: {
    wsId: readId,
    text: readText({ required: true, max: MAX_TEXT }),
    instruction: readText(),
    targetLang: readText(),
  },
  aiSubjectIdeas: { wsId: readId, brief: readText({ max: MAX_BRIEF }), text: readText({ max: MAX_BRIEF }) },

  saveMailSender: {
    wsId: readId,
    companyName: parseTextOrEmpty,
    postalAddress: parseTextOrEmpty,
    fromName: parseTextOrEmpty,
    handle: parseTextOrEmpty,
    replyTo: parseTextOrEmpty,
  },

  addMailDomain: { wsId: readId, domain: readText(), localPart: readText() },
  checkMailDomain: { wsId: readId },
  setMailDomainAddress: { wsId: readId, localPart: readText() },
  removeMailDomain: { wsId: readId },
  sendMailDomainSteps: { wsId: readId, to: readText() },

  campaignSendInfo: { wsId: readId, segmentId: readSegmentId },
  scheduleCampaign: {
    ...campaignIds,
    segmentId: readSegmentId,
    // Number.isFinite keeps out NaN and Infinity, which also have the type number. A time in the
    // past is not refused here.
    when(value) {
      if (value === 'now' || (typeof value === 'number' && Number.isFinite(value))) return value
      throw new StatusError('INVALID_ARGUMENT', '"when" must be "now" or a time in milliseconds.')
    },
  },
  unscheduleCampaign: campaignIds,
  pauseCampaign: campaignIds,
  resumeCampaign: campaignIds,
  cancelCampaign: campaignIds,
  sendTestMail: campaignIds,
  refreshCampaignReport: campaignIds,
  editCampaignLink: { ...campaignIds, key: readId, url: readText({ required: true }) },

  saveMailSequence: {
    wsId: readId,
    sequenceId: readOptionalId,
    sequence: normalizeSequence,
    // An entry that isn't a record is read as undefined. The others are normalized one by one
    // under their own keys.
    mails: (value) =>
      parseMap(value, (mail) =>
        isRecord(mail)
          ? { content: normalizeMail(mail.content), name: parseTextOrEmpty(mail.name) }
          : undefined,
      ),
  },
  setMailSequenceStatus: { wsId: readId, sequenceId: readId, action: readOneOf(SEQUENCE_ACTIONS) },
  deleteMailSequence: { wsId: readId, sequenceId: readId },
  createFormWelcome: { wsId: readId, formId: readId, content: normalizeMail, name: parseTextOrEmpty },

  createMailForm: { wsId: readId, settings: readFormSettings() },
  updateMailForm: { wsId: readId, formId: readId, settings: readFormSettings({ allowsEnabled: true }) },
  deleteMailForm: { wsId: readId, formId: readId },
}
