import type { SequenceStep, SequenceWaitReason } from '../../../../shared/mail/mailSequences.ts'
import { addToRecord, fieldsWrite, mergeRecord, setRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { AddressBook, type Addressee } from '../sending/addressBook.ts'
import { knownOf } from '../sending/readerValues.ts'
import { dailyRoom, daysLater, sentTodayWrite, zoneIn } from '../sending/sendingStanding.ts'
import { mailIdOf, mailsPath, type SentMail } from '../sending/sentRecords.ts'
import { leaveWrite } from './contactNews.ts'
import { roomToBegin, startsWrite } from './importStarts.ts'
import { isStopped } from './joining.ts'
import { type Enrollment, enrollmentsPath, type StoredSequence } from './sequenceRecord.ts'
import { endOfDelay, nextOpening } from './sequenceTimes.ts'
import { type StepMail, stepMailOf } from './stepMails.ts'

/** For what nobody tells of: whoever waits for an import is looked at again. */
const HOUR_MS = 3_600_000

/** Looks at people of an automation, and notes what becomes of them now. It may not last: nothing in it is stored. */
export class Round {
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
  readonly #opensAt: number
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
    this.#opensAt = nextOpening(sequence.window, this.#now, this.#zone)
    this.#book = new AddressBook(services, this.#workspace)
    this.#left = dailyRoom(services, this.#workspace).left
    this.#roomToBegin = roomToBegin(services, this.#workspace)
  }

  /** False for whoever has to wait. */
  takeOn(mailbox: string): boolean {
    const place = `${enrollmentsPath(this.#path)}/${mailbox}`
    const enrollment = this.#services.records.get<Enrollment>(place)
    if (enrollment?.status !== 'active') return false
    const step = this.#sequence.steps.find(({ id }) => !enrollment.passed.includes(id))
    if (!step) return this.#note(mergeRecord(place, { status: 'done' }))
    const dueAt = this.#dueAt(enrollment, step)
    if (dueAt > this.#now) return this.#wait(dueAt)

    const person = this.#book.find(mailbox)
    const hasLeft =
      !person ||
      person.barrier === 'rejected' ||
      person.contacts.some((contact) => isStopped(contact, this.#sequence.stopTagId))
    if (hasLeft) return this.#note(leaveWrite(place))
    if (person.barrier) return this.#wait(this.#now + HOUR_MS, 'import_waiting')
    if (!enrollment.since) return this.#begin(place, enrollment, step)
    return this.#send(place, enrollment, step, person)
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
            ...this.#sequence.steps.flatMap(
              ({ id }) => (this.#sent.has(id) ? this.#mails.get(id)?.writes : []) ?? [],
            ),
            addToRecord(this.#path, [{ path: ['stats', 'sent'], by: sent }, ...counts]),
            sentTodayWrite(this.#services, this.#workspace, sent),
          ]
        : []),
    ]
  }

  /**
   * A longer wait counts for everybody, a shorter one only for those who have not begun it. The hours are asked last, so
   * that other hours count at once.
   */
  #dueAt({ since, dueAt, stepId, isDue }: Enrollment, step: SequenceStep): number {
    if (isDue || !since) return this.#now
    const now = endOfDelay(step.delay, since.getTime(), this.#zone).getTime()
    const planned = stepId === step.id ? (dueAt?.getTime() ?? 0) : 0
    return Math.max(now, planned, this.#opensAt)
  }

  #wait(until: number, reason?: SequenceWaitReason): false {
    this.nextAt = Math.min(this.nextAt ?? until, until)
    this.waitsFor ??= reason
    return false
  }

  #note(...writes: Write[]): true {
    this.#people.push(...writes)
    return true
  }

  #begin(place: string, { passed }: Enrollment, step: SequenceStep): boolean {
    if (this.#roomToBegin === 0) return this.#wait(daysLater(this.#now, this.#zone, 1).getTime(), 'new_daily')
    this.#roomToBegin--
    this.#begun++
    return this.#note(mergeRecord(place, this.#waitFor(step, passed)))
  }

  #waitFor(step: SequenceStep, passed: string[]) {
    const dueAt = endOfDelay(step.delay, this.#now, this.#zone)
    return { since: new Date(this.#now), dueAt, stepId: step.id, passed }
  }

  #send(place: string, enrollment: Enrollment, step: SequenceStep, person: Addressee): boolean {
    const mail = this.#mailOf(step)
    // What is wrong with it may be mended by the next word.
    if (mail && mail.restsUntil > this.#now && !enrollment.isDue) return this.#wait(mail.restsUntil)
    if (!mail || mail.isBroken) {
      this.isBroken = true
      return false
    }
    if (this.#left === 0) return this.#wait(daysLater(this.#now, this.#zone, 1).getTime(), 'ws_daily')
    this.#left--
    this.#sent.set(step.id, (this.#sent.get(step.id) ?? 0) + 1)

    const passed = [...enrollment.passed, step.id]
    const next = this.#sequence.steps.find(({ id }) => !passed.includes(id))
    const news = next ? this.#waitFor(next, passed) : { status: 'done', passed }
    const sent: SentMail = {
      to: person.email,
      contact: knownOf(person, mail.tags),
      at: new Date(this.#now),
      edition: mail.edition,
      step: { sequenceId: this.#sequence.id, id: step.id },
    }
    const passage = enrollment.joinedAt.getTime()
    const id = mailIdOf(this.#services, mail.path, person.email, passage)
    return this.#note(
      setRecord(`${mailsPath(mail.path)}/${id}`, { ...sent }),
      fieldsWrite(place, { isDue: undefined, ...news }),
    )
  }

  #mailOf(step: SequenceStep): StepMail | undefined {
    if (!this.#mails.has(step.id)) {
      this.#mails.set(step.id, stepMailOf(this.#services, this.#workspace, step))
    }
    return this.#mails.get(step.id)
  }
}
