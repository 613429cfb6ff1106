/*
 * Shows how far the user has come in the academy: the next step, the courses and, if the catalog
 * has one, the certificate. `useAcademy` supplies the catalog, the progress and what the user
 * already holds. Shared functions derive each status from these, and the components here only
 * render the results, without state of their own.
 */
import { GraduationCap } from 'lucide-react'
import type { AcademyCertificate, AcademyCourse } from '../../../../../shared/account/academy/catalog.ts'
import {
  certificateStatus,
  courseStatus,
  nextAcademyStep,
} from '../../../../../shared/account/academy/nextAcademyStep.ts'
import type { AcademyHolder, AcademyProgress } from '../../../../../shared/account/academy/progress.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { ACADEMY_ME_URL, useAcademy } from '../../../data/account/academy.ts'
import { useT } from '../../../i18n/useT.ts'
import { AcademyNextStep } from './AcademyNextStep.tsx'
import { AcademyProgressBar } from './AcademyProgressBar.tsx'
import { DiplomaLinks } from './DiplomaLinks.tsx'
import './AcademyCard.css'

export function AcademyCard() {
  const { t } = useT()
  const { user } = useAuth()
  return (
    <AccountCard
      title={
        <span className="bm-account-card-title">
          <GraduationCap size={20} aria-hidden />
          {t('academy.title')}
        </span>
      }
    >
      <p className="bm-secondary">{t('academy.intro', { email: user?.email })}</p>
      <ProgressOverview uid={user?.uid ?? ''} />
      <OutboundLink className="bm-btn bm-btn-secondary" href={ACADEMY_ME_URL}>
        {t('academy.open')}
      </OutboundLink>
    </AccountCard>
  )
}

/**
 * Separate from the card, so that the intro and the link to the academy stay visible while the
 * data is loading or unavailable.
 */
function ProgressOverview({ uid }: { uid: string }) {
  const { t } = useT()
  const { catalog, progress, holder, loading, error } = useAcademy(uid)
  // `false` differs from a catalog that simply isn't there yet. It has to be checked first,
  // because the `!catalog` test below would also match it and show the loading state instead of
  // the warning.
  if (catalog === false || error) return <Message tone="warn">{t('academy.unavailable')}</Message>
  // Errors have already returned above, so this covers waiting only. It also narrows `catalog`,
  // which the code below reads without further checks.
  if (loading || !catalog) return <LoadingOrError list={{ loading, error }} />
  return (
    <>
      <AcademyNextStep next={nextAcademyStep(catalog, progress, holder)} />
      <ul className="bm-academy-courses">
        {catalog.courses.map((course) => (
          <Course key={course.slug} course={course} progress={progress} holder={holder} />
        ))}
      </ul>
      {catalog.certificate && <Certificate certificate={catalog.certificate} holder={holder} />}
    </>
  )
}

interface CourseProps {
  course: AcademyCourse
  progress: AcademyProgress
  holder: AcademyHolder
}

/**
 * A diploma is shown whenever one is held, whatever the lesson progress says. The claim link needs
 * a complete course without a diploma, so it gives way to the diploma links once the diploma is
 * there.
 */
function Course({ course, progress, holder }: CourseProps) {
  const { t } = useT()
  const { done, total, complete } = courseStatus(course, progress)
  // Diplomas are keyed by course slug. Without an entry this is undefined, and the diploma links
  // are left out.
  const diploma = holder.diplomas[course.slug]
  return (
    <li>
      <div className="bm-academy-course">
        <OutboundLink href={course.url}>{course.title}</OutboundLink>
        <span className="bm-hint">{t('academy.minutes', { n: course.minutes })}</span>
      </div>
      <AcademyProgressBar n={done} total={total} label={t('academy.lessonsDone', { n: done, total })} />
      {diploma && <DiplomaLinks diploma={diploma} />}
      {complete && !diploma && <OutboundLink href={ACADEMY_ME_URL}>{t('academy.claim')}</OutboundLink>}
    </li>
  )
}

interface CertificateProps {
  certificate: AcademyCertificate
  holder: AcademyHolder
}

/**
 * Shows either the links of the certificate already held or a bar with the steps towards it. With
 * 2 of 4 steps done and nothing held, for example, the bar gets `n` 2 and `total` 4.
 */
function Certificate({ certificate, holder }: CertificateProps) {
  const { t } = useT()
  const { held, stepsDone, steps } = certificateStatus(certificate, holder)
  const { title, url, requires, minutes } = certificate
  return (
    <div className="bm-academy-certificate bm-card-part">
      <p className="bm-academy-eyebrow">{t('academy.certificate')}</p>
      <OutboundLink href={url}>{title}</OutboundLink>
      <p className="bm-hint">{t('academy.certPath', { n: requires.length, minutes })}</p>
      {held ? (
        <DiplomaLinks diploma={held} isCertificate />
      ) : (
        <AcademyProgressBar
          n={stepsDone}
          total={steps}
          label={t('academy.stepsDone', { n: stepsDone, total: steps })}
        />
      )}
    </div>
  )
}
