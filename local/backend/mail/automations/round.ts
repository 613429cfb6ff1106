import { HOUR_MS } from '../../../../shared/durations.ts'
import type { SequenceStep, SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import type { StoredDocument } from '../../../documents/document.ts'
import { addToRecord, fieldsWrite, setRecord, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { decode, decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { AddressBook, type Addressee } from '../sending/addressBook.ts'
import { knownOf } from '../sending/readerValues.ts'
import { dailyRoom, daysLater, sentTodayWrites } from '../sending/sendingStanding.ts'
import { mailIdOf, mailsPath, type SentMail } from '../sending/sentRecords.ts'
import { leaveWrite } from './contactNews.ts'
import { daysToWait, placesTaken, placesWrite } from './importStarts.ts'
import { isStopped } from './joining.ts'
import {
  byActive,
  type Enrollment,
  enrollmentsPath,
  nextStep,
  type StoredSequence,
} from './sequenceRecord.ts'
import { endOfDelay, nextOpening } from './sequenceTimes.ts'
import { type StepMail, stepMailOf } from './stepMails.ts'

const NEVER = new Date(0)

/**
 * What becomes of the people in an automation at one moment. Thousands may wait in it, and most are not due: of those only
 * their time is read.
 */
export class Round {
  /** Nobody else can be taken on now. */
  isOver = true
  /** When the next of those who still wait is due. */
  nextAt: number | undefined
  /** What keeps people waiting beside their time. */
  waitsFor: SequenceWaitReason | undefined
  /** An e-mail has to be mended first. */
  isBroken = false

  readonly #services: Services
  readonly #path: string
  readonly #workspace: string
  readonly #sequence: StoredSequence
  readonly #zone: string
  readonly #now: number
  /** No e-mail goes out earlier, unless the operator says so. */
  readonly #opensAt: number
  readonly #book: AddressBook
  readonly #mails = new Map<string, StepMail | undefined>()
  /** Many have begun to wait at the same moment, and clocks take long to ask. */
  readonly #ends = new Map<string, Date>()
  readonly #people: Write[] = []
  readonly #sent = new Map<string, number>()
  #left: number
  /** Of the places in which imported people begin. */
  readonly #placesBefore: number
  #places: number

  constructor(services: Services, path: string, sequence: StoredSequence) {
    this.#services = services
    this.#path = path
    this.#workspace = workspaceOf(path)
    this.#sequence = sequence
    this.#zone = zoneIn(services.records, this.#workspace)
    this.#now = services.clock.now()
    this.#book = new AddressBook(services, this.#workspace)
    this.#left = dailyRoom(services, this.#workspace).left
    this.#placesBefore = placesTaken(services, this.#workspace)
    this.#places = this.#placesBefore
    this.#opensAt = nextOpening(sequence.window, this.#now, this.#zone)
  }

  /** So many at most. */
  takeOn(most: number): void {
    const { documents } = this.#services
    let taken = 0
    for (const document of documents.findEach(enrollmentsPath(this.#path), byActive, 'active')) {
      const dueAt = this.#dueAt(document)
      if (dueAt === undefined) continue
      if (dueAt > this.#now) {
        this.#wait(dueAt)
        continue
      }
      if (taken === most) {
        this.isOver = false
        return
      }
      const writes = this.#turn(document)
      if (this.isBroken) return
      if (writes.length > 0) taken++
      this.#people.push(...writes)
    }
  }

  /** All that has become of those who were taken on. */
  writes(): Write[] {
    const sent = [...this.#sent.values()].reduce((sum, count) => sum + count, 0)
    const counts = Array.from(this.#sent, ([stepId, by]) =>
      ['total', 'delivered'].map((name) => ({ path: ['stats', 'steps', stepId, name], by })),
    ).flat()
    return [
      ...this.#people,
      ...(this.#places > this.#placesBefore
        ? [placesWrite(this.#services, this.#workspace, this.#places)]
        : []),
      ...(sent > 0
        ? [
            ...Array.from(this.#sent.keys(), (stepId) => this.#mails.get(stepId)?.writes ?? []).flat(),
            addToRecord(this.#path, [{ path: ['stats', 'sent'], by: sent }, ...counts]),
            ...sentTodayWrites(this.#services, this.#workspace, sent),
          ]
        : []),
    ]
  }

  /** When somebody's turn comes, as far as that stands in their record. Undefined: when something else has changed. */
  #dueAt({ fields }: StoredDocument): number | undefined {
    const hold = fields.hold && (decode(fields.hold) as Enrollment['hold'])
    if (hold) {
      const { reason, at, until } = hold
      const isLifted =
        at <= (this.#sequence.freedAt[reason] ?? NEVER) || (until && until.getTime() <= this.#now)
      if (!isLifted) {
        this.waitsFor ??= reason
        return until?.getTime()
      }
    }
    // Imported people begin at any hour: only their e-mails wait for the hours.
    if (fields.isDue?.booleanValue || !fields.since) return this.#now
    const isPlanned = this.#sequence.steps.some(({ id }) => id === fields.stepId?.stringValue)
    const dueAt = isPlanned ? Date.parse(fields.dueAt?.timestampValue ?? '') || 0 : 0
    return Math.max(dueAt, this.#opensAt)
  }

  /** What becomes of somebody whose time may have come; nothing where they have to wait. */
  #turn({ path: place, fields }: StoredDocument): Write[] {
    const enrollment = decodeFields(fields) as unknown as Enrollment
    const { passed, since, isDue } = enrollment
    const step = nextStep(this.#sequence.steps, enrollment)
    if (!step) return [fieldsWrite(place, { status: 'done' })]
    // A longer wait counts for everybody, a shorter one only for those who have not begun it.
    const end = since ? this.#endOf(step, since.getTime()) : new Date(this.#now)
    if (end.getTime() > this.#now && !isDue) {
      this.#wait(end.getTime())
      return [fieldsWrite(place, { dueAt: end, stepId: step.id })]
    }
    const mail = since && this.#mailOf(step)
    // What is wrong with it may be mended by the next word.
    if (mail && mail.restsUntil > this.#now && !isDue) return this.#wait(mail.restsUntil)
    if (since && (!mail || mail.isBroken)) {
      this.isBroken = true
      return []
    }

    const person = this.#book.find(idInPath(place))
    const isRefused = person?.barrier === 'rejected'
    // It was never theirs to say yes: once they do, they can join.
    if (isRefused && passed.length === 0) return [{ path: place, delete: true }]
    const { stopTagId } = this.#sequence
    if (!person || isRefused || person.contacts.some((contact) => isStopped(contact, stopTagId))) {
      return [leaveWrite(place)]
    }
    if (person.barrier === 'undecided') return this.#wait(this.#now + HOUR_MS)
    if (person.barrier) return this.#hold(place, 'import_waiting')
    if (!mail) return this.#begin(place, enrollment, step)
    // On the next day at the same hour: nobody gets an e-mail at midnight because a new day begins.
    if (this.#left === 0) return this.#hold(place, 'ws_daily', 1)
    return this.#send(place, enrollment, step, mail, person)
  }

  #wait(until: number): [] {
    this.nextAt = Math.min(this.nextAt ?? until, until)
    return []
  }

  #hold(place: string, reason: SequenceWaitReason, days?: number): Write[] {
    const until = days === undefined ? undefined : daysLater(this.#now, this.#zone, days)
    this.waitsFor ??= reason
    if (until) this.#wait(until.getTime())
    return [fieldsWrite(place, { hold: { reason, at: new Date(this.#now), until }, isDue: undefined })]
  }

  /** Whoever has to wait for a place has it from then on, whoever else is imported. */
  #begin(place: string, { hold, isFree, isDue }: Enrollment, step: SequenceStep): Write[] {
    if (hold?.reason !== 'new_daily' && !isFree) {
      const days = daysToWait(this.#places++)
      if (days > 0) return this.#hold(place, 'new_daily', days)
    }
    if (isDue) this.#wait(this.#now)
    return [fieldsWrite(place, { hold: undefined, ...this.#waitFor(step) })]
  }

  /** When a step's wait ends that began then. */
  #endOf({ id, delay }: SequenceStep, since: number): Date {
    const key = `${id} ${since}`
    const end = this.#ends.get(key) ?? endOfDelay(delay, since, this.#zone)
    this.#ends.set(key, end)
    return end
  }

  #waitFor(step: SequenceStep) {
    const dueAt = this.#endOf(step, this.#now)
    this.#wait(dueAt.getTime())
    return { since: new Date(this.#now), dueAt, stepId: step.id }
  }

  #send(
    place: string,
    enrollment: Enrollment,
    step: SequenceStep,
    mail: StepMail,
    person: Addressee,
  ): Write[] {
    this.#left--
    this.#sent.set(step.id, (this.#sent.get(step.id) ?? 0) + 1)
    const passed = [...enrollment.passed, step.id]
    const next = nextStep(this.#sequence.steps, { passed, stepId: step.id })
    const sent: SentMail = {
      to: person.email,
      contact: knownOf(person, mail.tags),
      at: new Date(this.#now),
      edition: mail.edition,
      step: { sequenceId: this.#sequence.id, id: step.id },
    }
    const id = mailIdOf(this.#services, mail.path, person.email, enrollment.joinedAt.getTime())
    return [
      setRecord(`${mailsPath(mail.path)}/${id}`, { ...sent }),
      fieldsWrite(place, {
        passed,
        isDue: undefined,
        hold: undefined,
        ...(next ? this.#waitFor(next) : { status: 'done' }),
      }),
    ]
  }

  #mailOf(step: SequenceStep): StepMail | undefined {
    if (!this.#mails.has(step.id)) {
      this.#mails.set(step.id, stepMailOf(this.#services, this.#workspace, step))
    }
    return this.#mails.get(step.id)
  }
}
