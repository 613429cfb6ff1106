import type { SequenceStep, SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import type { StoredDocument } from '../../../documents/document.ts'
import { incrementRecord, patchFields, setRecord, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { decode, decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { AddressBook, type Addressee } from '../sending/addressBook.ts'
import { getMergeTagValues } from '../sending/getMergeTagValues.ts'
import { buildSentTodayWrites, daysLater, getDailyLimit } from '../sending/sendingState.ts'
import { mailIdOf, mailsPath, type SentMail } from '../sending/sentRecords.ts'
import { hasStopTag } from './buildEnrollmentWrites.ts'
import { buildReservedStartsWrite, countDaysUntilStart, countReservedStarts } from './importStarts.ts'
import { prepareStepMail, type StepMail } from './prepareStepMail.ts'
import {
  byActive,
  type Enrollment,
  enrollmentsPath,
  findNextStep,
  type StoredSequence,
} from './sequenceRecord.ts'
import { endOfDelay, findNextSendingTime } from './sequenceTimes.ts'
import { buildDepartureWrite } from './updateEnrollments.ts'

const NEVER = new Date(0)

export class SequenceRun {
  /** False if more people are due than `processDue` was allowed to handle. */
  isComplete = true
  /** When to run next, in milliseconds. */
  nextAt: number | undefined
  /**
   * Why people have to wait longer than the steps' delays, for example because of the workspace's daily limit of
   * e-mails.
   */
  waitReason: SequenceWaitReason | undefined
  /** An e-mail is missing or fails the checks, so the automation has to pause. */
  isBroken = false

  readonly #services: Services
  readonly #path: string
  readonly #workspace: string
  readonly #sequence: StoredSequence
  readonly #zone: string
  readonly #now: number
  /**
   * From when e-mails can be sent, in milliseconds. This is now or, outside the automation's sending hours, when those
   * begin next.
   */
  readonly #sendableFrom: number
  readonly #addressBook: AddressBook
  readonly #mails = new Map<string, StepMail | undefined>()
  /** Caches when delays end, because calculating with time zones is slow. */
  readonly #delayEnds = new Map<string, Date>()
  readonly #enrollmentWrites: Write[] = []
  readonly #sentByStep = new Map<string, number>()
  #dailyMailsLeft: number
  /**
   * Only a limited number of imported people can start each day, and the others reserve a later day. This counts the
   * starts of today and those reserved for later days, before this run.
   */
  readonly #reservedStartsBefore: number
  #reservedStarts: number

  constructor(services: Services, path: string, sequence: StoredSequence) {
    this.#services = services
    this.#path = path
    this.#workspace = workspaceOf(path)
    this.#sequence = sequence
    this.#zone = timeZoneOf(services.records, this.#workspace)
    this.#now = services.clock.now()
    this.#addressBook = new AddressBook(services, this.#workspace)
    this.#dailyMailsLeft = getDailyLimit(services, this.#workspace).left
    this.#reservedStartsBefore = countReservedStarts(services, this.#workspace)
    this.#reservedStarts = this.#reservedStartsBefore
    this.#sendableFrom = findNextSendingTime(sequence.window, this.#now, this.#zone)
  }

  processDue(maxPeople: number): void {
    const { documents } = this.#services
    let handledCount = 0
    for (const document of documents.findEach(enrollmentsPath(this.#path), byActive, 'active')) {
      const dueAt = this.#dueAt(document)
      if (dueAt === undefined) continue
      if (dueAt > this.#now) {
        this.#scheduleRun(dueAt)
        continue
      }
      if (handledCount === maxPeople) {
        this.isComplete = false
        return
      }
      const writes = this.#processPerson(document)
      if (this.isBroken) return
      if (writes.length > 0) handledCount++
      this.#enrollmentWrites.push(...writes)
    }
  }

  buildWrites(): Write[] {
    const sent = [...this.#sentByStep.values()].reduce((sum, count) => sum + count, 0)
    const counts = Array.from(this.#sentByStep, ([stepId, by]) =>
      ['total', 'delivered'].map((name) => ({ path: ['stats', 'steps', stepId, name], by })),
    ).flat()
    return [
      ...this.#enrollmentWrites,
      ...(this.#reservedStarts > this.#reservedStartsBefore
        ? [buildReservedStartsWrite(this.#services, this.#workspace, this.#reservedStarts)]
        : []),
      ...(sent > 0
        ? [
            ...Array.from(this.#sentByStep.keys(), (stepId) => this.#mails.get(stepId)?.writes ?? []).flat(),
            incrementRecord(this.#path, [{ path: ['stats', 'sent'], by: sent }, ...counts]),
            ...buildSentTodayWrites(this.#services, this.#workspace, sent),
          ]
        : []),
    ]
  }

  /**
   * When to continue with a person, in milliseconds. Undefined while they wait for an event, such as the approval of an
   * import. Decodes only a few fields, because an automation may have thousands of people.
   */
  #dueAt({ fields }: StoredDocument): number | undefined {
    const hold = fields.hold && (decode(fields.hold) as Enrollment['hold'])
    if (hold) {
      const { reason, at, until } = hold
      const isLifted =
        at <= (this.#sequence.freedAt[reason] ?? NEVER) || (until && until.getTime() <= this.#now)
      if (!isLifted) {
        this.waitReason ??= reason
        return until?.getTime()
      }
    }
    // Continue at once if the person's wait was ended early (`isDue`), or if they were imported and have not started
    // yet (no `since`). Starting sends no e-mail, so it doesn't wait for the sending hours.
    if (fields.isDue?.booleanValue || !fields.since) return this.#now
    // If the step was deleted, the person does not wait for its delay.
    const isPlanned = this.#sequence.steps.some(({ id }) => id === fields.stepId?.stringValue)
    const dueAt = isPlanned ? Date.parse(fields.dueAt?.timestampValue ?? '') || 0 : 0
    return Math.max(dueAt, this.#sendableFrom)
  }

  #processPerson({ path: enrollmentPath, fields }: StoredDocument): Write[] {
    const enrollment = decodeFields(fields) as unknown as Enrollment
    const { passed, since, isDue } = enrollment
    const step = findNextStep(this.#sequence.steps, enrollment)
    if (!step) return [patchFields(enrollmentPath, { status: 'done' })]
    // A member may have made the delay longer since `dueAt` was stored.
    const end = since ? this.#getDelayEnd(step, since.getTime()) : new Date(this.#now)
    if (end.getTime() > this.#now && !isDue) {
      this.#scheduleRun(end.getTime())
      return [patchFields(enrollmentPath, { dueAt: end, stepId: step.id })]
    }
    const mail = since && this.#getStepMail(step)
    // The e-mail was changed a moment ago. Wait, because the member may still be editing it and fix its errors.
    if (mail && mail.notBefore > this.#now && !isDue) return this.#scheduleRun(mail.notBefore)
    if (since && (!mail || mail.isBroken)) {
      this.isBroken = true
      return []
    }

    const person = this.#addressBook.find(idInPath(enrollmentPath))
    const isImportRejected = person?.barrier === 'rejected'
    // The person's import was rejected before they got any e-mail. Delete the enrollment, so that they can still join
    // later.
    if (isImportRejected && passed.length === 0) return [{ path: enrollmentPath, delete: true }]
    const { stopTagId } = this.#sequence
    if (!person || isImportRejected || person.contacts.some((contact) => hasStopTag(contact, stopTagId))) {
      return [buildDepartureWrite(enrollmentPath)]
    }
    if (person.barrier) return this.#putOnHold(enrollmentPath, 'import_waiting')
    if (!mail) return this.#startImported(enrollmentPath, enrollment, step)
    // The daily limit is reached. Continue at this hour tomorrow, so that nobody gets an e-mail at midnight.
    if (this.#dailyMailsLeft === 0) return this.#putOnHold(enrollmentPath, 'ws_daily', 1)
    return this.#send(enrollmentPath, enrollment, step, mail, person)
  }

  #scheduleRun(until: number): [] {
    this.nextAt = Math.min(this.nextAt ?? until, until)
    return []
  }

  #putOnHold(enrollmentPath: string, reason: SequenceWaitReason, days?: number): Write[] {
    const until = days === undefined ? undefined : daysLater(this.#now, this.#zone, days)
    this.waitReason ??= reason
    if (until) this.#scheduleRun(until.getTime())
    return [
      patchFields(enrollmentPath, { hold: { reason, at: new Date(this.#now), until }, isDue: undefined }),
    ]
  }

  /** Starts an imported person. If too many have started today, reserves a place on a later day instead. */
  #startImported(enrollmentPath: string, { hold, isFree, isDue }: Enrollment, step: SequenceStep): Write[] {
    if (hold?.reason !== 'new_daily' && !isFree) {
      const days = countDaysUntilStart(this.#reservedStarts++)
      if (days > 0) return this.#putOnHold(enrollmentPath, 'new_daily', days)
    }
    // If the person's wait was ended early (`isDue`), the delay that begins now is skipped too. So run again at once.
    if (isDue) this.#scheduleRun(this.#now)
    return [patchFields(enrollmentPath, { hold: undefined, ...this.#startDelay(step) })]
  }

  #getDelayEnd({ id, delay }: SequenceStep, since: number): Date {
    const key = `${id} ${since}`
    const end = this.#delayEnds.get(key) ?? endOfDelay(delay, since, this.#zone)
    this.#delayEnds.set(key, end)
    return end
  }

  #startDelay(step: SequenceStep) {
    const dueAt = this.#getDelayEnd(step, this.#now)
    this.#scheduleRun(dueAt.getTime())
    return { since: new Date(this.#now), dueAt, stepId: step.id }
  }

  #send(
    enrollmentPath: string,
    enrollment: Enrollment,
    step: SequenceStep,
    mail: StepMail,
    person: Addressee,
  ): Write[] {
    this.#dailyMailsLeft--
    this.#sentByStep.set(step.id, (this.#sentByStep.get(step.id) ?? 0) + 1)
    const passed = [...enrollment.passed, step.id]
    const next = findNextStep(this.#sequence.steps, { passed, stepId: step.id })
    const sent: SentMail = {
      to: person.email,
      contact: getMergeTagValues(person, mail.tags),
      at: new Date(this.#now),
      edition: mail.edition,
      step: { sequenceId: this.#sequence.id, id: step.id },
    }
    const id = mailIdOf(this.#services, mail.path, person.email, enrollment.joinedAt.getTime())
    return [
      setRecord(`${mailsPath(mail.path)}/${id}`, { ...sent }),
      patchFields(enrollmentPath, {
        passed,
        isDue: undefined,
        hold: undefined,
        ...(next ? this.#startDelay(next) : { status: 'done' }),
      }),
    ]
  }

  #getStepMail(step: SequenceStep): StepMail | undefined {
    if (!this.#mails.has(step.id)) {
      this.#mails.set(step.id, prepareStepMail(this.#services, this.#workspace, step))
    }
    return this.#mails.get(step.id)
  }
}
