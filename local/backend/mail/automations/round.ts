import type { SequenceStep, SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import type { StoredDocument } from '../../../documents/document.ts'
import { addToRecord, fieldsWrite, setRecord, workspaceOf } from '../../../documents/records.ts'
import { idOf } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { AddressBook, type Addressee } from '../sending/addressBook.ts'
import { knownOf } from '../sending/readerValues.ts'
import { dailyRoom, daysLater, sentTodayWrite, zoneIn } from '../sending/sendingStanding.ts'
import { mailIdOf, mailsPath, type SentMail } from '../sending/sentRecords.ts'
import { leaveWrite } from './contactNews.ts'
import { roomToBegin, startsWrite } from './importStarts.ts'
import { isStopped } from './joining.ts'
import { byActive, type Enrollment, enrollmentsPath, type StoredSequence } from './sequenceRecord.ts'
import { endOfDelay, nextOpening } from './sequenceTimes.ts'
import { type StepMail, stepMailOf } from './stepMails.ts'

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
  #opensAt: number
  readonly #book: AddressBook
  readonly #mails = new Map<string, StepMail | undefined>()
  readonly #people: Write[] = []
  readonly #sent = new Map<string, number>()
  #left: number
  #roomToBegin: number
  #begun = 0

  constructor(services: Services, path: string, sequence: StoredSequence) {
    this.#services = services
    this.#path = path
    this.#workspace = workspaceOf(path)
    this.#sequence = sequence
    this.#zone = zoneIn(services.records, this.#workspace)
    this.#now = services.clock.now()
    this.#book = new AddressBook(services, this.#workspace)
    this.#left = dailyRoom(services, this.#workspace).left
    this.#roomToBegin = roomToBegin(services, this.#workspace)
    const opensAt = nextOpening(sequence.window, this.#now, this.#zone)
    this.#opensAt = this.#left > 0 ? opensAt : Math.max(opensAt, this.#tomorrow())
  }

  /** So many at most. */
  takeOn(most: number): void {
    const { documents } = this.#services
    let taken = 0
    for (const document of documents.find(enrollmentsPath(this.#path), byActive, 'active')) {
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
      ...(this.#begun > 0 ? [startsWrite(this.#services, this.#workspace, this.#begun)] : []),
      ...(sent > 0
        ? [
            ...Array.from(this.#sent.keys(), (stepId) => this.#mails.get(stepId)?.writes ?? []).flat(),
            addToRecord(this.#path, [{ path: ['stats', 'sent'], by: sent }, ...counts]),
            sentTodayWrite(this.#services, this.#workspace, sent),
          ]
        : []),
    ]
  }

  /** When somebody's turn comes, as far as that stands in their record. Undefined: when something else has changed. */
  #dueAt({ fields }: StoredDocument): number | undefined {
    if (fields.isDue?.booleanValue && this.#left > 0) return this.#now
    const heldAt = Date.parse(fields.heldAt?.timestampValue ?? '')
    if (heldAt && heldAt > (this.#sequence.clearedAt?.getTime() ?? 0)) {
      this.waitsFor ??= 'import_waiting'
      return undefined
    }
    const isPlanned = this.#sequence.steps.some(({ id }) => id === fields.stepId?.stringValue)
    const dueAt = isPlanned ? Date.parse(fields.dueAt?.timestampValue ?? '') || 0 : 0
    if (dueAt <= this.#now && this.#left === 0) this.waitsFor ??= 'ws_daily'
    if (dueAt > this.#now && !fields.since) this.waitsFor ??= 'new_daily'
    return Math.max(dueAt, this.#opensAt)
  }

  /** What becomes of somebody whose time may have come; nothing where they have to wait. */
  #turn({ path: place, fields }: StoredDocument): Write[] {
    const enrollment = decodeFields(fields) as unknown as Enrollment
    const { passed, since, isDue } = enrollment
    const step = this.#sequence.steps.find(({ id }) => !passed.includes(id))
    if (!step) return [fieldsWrite(place, { status: 'done' })]
    // A longer wait counts for everybody, a shorter one only for those who have not begun it.
    const end = since ? endOfDelay(step.delay, since.getTime(), this.#zone) : new Date(this.#now)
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

    const person = this.#book.find(idOf(place))
    const isRefused = person?.barrier === 'rejected'
    // It was never theirs to say yes: once they do, they can join.
    if (isRefused && passed.length === 0) return [{ path: place, delete: true }]
    const { stopTagId } = this.#sequence
    if (!person || isRefused || person.contacts.some((contact) => isStopped(contact, stopTagId))) {
      return [leaveWrite(place)]
    }
    if (person.barrier) {
      this.waitsFor ??= 'import_waiting'
      return [fieldsWrite(place, { heldAt: new Date(this.#now) })]
    }
    return mail ? this.#send(place, enrollment, step, mail, person) : this.#begin(place, step)
  }

  #wait(until: number): [] {
    this.nextAt = Math.min(this.nextAt ?? until, until)
    return []
  }

  #tomorrow(): number {
    return daysLater(this.#now, this.#zone, 1).getTime()
  }

  #begin(place: string, step: SequenceStep): Write[] {
    if (this.#roomToBegin === 0) {
      this.waitsFor ??= 'new_daily'
      this.#wait(this.#tomorrow())
      return [fieldsWrite(place, { dueAt: new Date(this.#tomorrow()), stepId: step.id })]
    }
    this.#roomToBegin--
    this.#begun++
    return [fieldsWrite(place, { heldAt: undefined, ...this.#waitFor(step) })]
  }

  #waitFor(step: SequenceStep) {
    const dueAt = endOfDelay(step.delay, this.#now, this.#zone)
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
    if (this.#left === 0) this.#opensAt = Math.max(this.#opensAt, this.#tomorrow())
    this.#sent.set(step.id, (this.#sent.get(step.id) ?? 0) + 1)
    const passed = [...enrollment.passed, step.id]
    const next = this.#sequence.steps.find(({ id }) => !passed.includes(id))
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
        heldAt: undefined,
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
