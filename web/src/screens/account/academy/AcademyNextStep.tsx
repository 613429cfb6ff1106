/*
 * Tells the user what to do next in the academy. `describeStep` turns every kind of step into the
 * same small set of texts, and the component renders that set without knowing the kind. Wording
 * and links for a step therefore belong in the describing functions, not in the markup.
 */
import type { AcademyStep } from '../../../../../shared/account/academy/nextAcademyStep.ts'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { ACADEMY_ME_URL } from '../../../data/account/academy.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { AcademyProgressBar } from './AcademyProgressBar.tsx'

interface AcademyNextStepProps {
  next: AcademyStep
}

export function AcademyNextStep({ next }: AcademyNextStepProps) {
  const { t } = useT()
  const { eyebrow, title, bar, line, link } = describeStep(next, t)
  return (
    <div className="bm-academy-next bm-stack">
      <div>
        <p className="bm-academy-eyebrow">{eyebrow}</p>
        <h3>{title}</h3>
      </div>
      {bar && <AcademyProgressBar {...bar} />}
      {line && <p>{line}</p>}
      {link && (
        <OutboundLink className="bm-btn bm-btn-primary" href={link.url}>
          {link.text}
        </OutboundLink>
      )}
    </div>
  )
}

/**
 * Rendering skips the optional parts that a step leaves out. `certified` and `finished`, for
 * example, have only an eyebrow and a title, since nothing is left to do.
 */
interface StepTexts {
  eyebrow: string
  title: string
  bar?: { n: number; total: number; label: string }
  line?: string
  link?: { text: string; url: string }
}

/**
 * Has no default case on purpose of the type check: with strict null checks, a new kind without
 * its own case makes the declared return type fail to compile.
 */
function describeStep(step: AcademyStep, t: T): StepTexts {
  switch (step.kind) {
    case 'claim':
      return {
        eyebrow: t('academy.claimReady'),
        title: step.course.title,
        line: t('academy.claimLine'),
        link: { text: t('academy.claimButton'), url: `${ACADEMY_ME_URL}#course-${step.course.slug}` },
      }
    case 'exam':
      return describeExam(step, t)
    case 'course':
      return describeLesson(step, t)
    case 'certified':
      return { eyebrow: t('academy.certified'), title: step.certificate.title }
    case 'finished':
      return { eyebrow: t('academy.finished'), title: t('academy.finishedTitle') }
  }
}

/**
 * The link leads to `#exam` before and after the exam. Passing it changes only the line and the
 * button text.
 */
function describeExam({ certificate, status }: AcademyStep & { kind: 'exam' }, t: T): StepTexts {
  const { examPassed, stepsDone, steps } = status
  const { title, url, questions, examMinutes } = certificate
  // Feeds both the bar and the parameters of its label, so that the two can't show different
  // numbers.
  const bar = { n: stepsDone, total: steps }
  return {
    eyebrow: t('academy.nextStep'),
    title,
    bar: { ...bar, label: t('academy.stepsDone', bar) },
    line: examPassed
      ? t('academy.examPassed')
      : t('academy.examNext', { n: questions, minutes: examMinutes }),
    link: { text: t(examPassed ? 'academy.certButton' : 'academy.examButton'), url: `${url}#exam` },
  }
}

/**
 * The remaining time is added only if it is above zero. With 40 minutes left, the name of the next
 * lesson is followed by a dot and the text for 40 minutes; with 0, the lesson stands alone.
 */
function describeLesson(step: AcademyStep & { kind: 'course' }, t: T): StepTexts {
  const { course, status, lesson, started, minutesLeft } = step
  const bar = { n: status.done, total: status.total }
  const next = t('academy.next', { lesson: lesson.title })
  return {
    eyebrow: t(started ? 'academy.continue' : 'academy.startHere'),
    title: course.title,
    bar: { ...bar, label: t('academy.lessonsDone', bar) },
    line: minutesLeft > 0 ? `${next} · ${t('academy.minutesLeft', { n: minutesLeft })}` : next,
    link: { text: t(started ? 'academy.continueButton' : 'academy.startButton'), url: lesson.url },
  }
}
