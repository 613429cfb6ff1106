/*
 * Shows the user's referral link with the number of sign-ups, and offers to copy or share it.
 * `useMyReferral` requests the data once per mount and gives back either the referral itself or a
 * word for its state. The card picks its content by that value, so the link and its buttons appear
 * only once a valid code has arrived.
 */
import { Check, Copy, Gift, Share2 } from 'lucide-react'
import { useEffect, useState } from 'react'
import type { Referral } from '../../../../shared/account/operations.ts'
import { isReferralCode } from '../../../../shared/account/referralCode.ts'
import { useTemporaryFlag } from '../../components/hooks/useTemporaryFlag.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { Loading } from '../../components/ui/Loading.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { myReferral } from '../../context/accountOperations.ts'
import { referralLink } from '../../context/referral.ts'
import { useT } from '../../i18n/useT.ts'
import { copyText, shareContent } from '../../services/nativeBridge.ts'

export function ReferralCard() {
  const { t } = useT()
  const referral = useMyReferral()
  return (
    <AccountCard
      title={
        <span className="bm-account-card-title">
          <Gift size={20} aria-hidden />
          {t('referral.title')}
        </span>
      }
    >
      <p className="bm-secondary">{t('referral.intro')}</p>
      {referral === 'failed' && <Message tone="danger">{t('referral.error')}</Message>}
      {referral === 'loading' && <Loading className="bm-referral-coming" label={t('referral.loading')} />}
      {typeof referral === 'object' && <ReferralLink {...referral} />}
    </AccountCard>
  )
}

/**
 * One value covers all three states, so that loading, failure and a result can't hold at the same
 * time. The card tells the result from the two words by its type, `object`.
 */
function useMyReferral(): Referral | 'loading' | 'failed' {
  const [referral, setReferral] = useState<Referral | 'loading' | 'failed'>('loading')

  useEffect(() => {
    let isOpen = true
    // Drops an answer that comes after the cleanup has run, when the card is no longer there to
    // show it.
    const show = (result: Referral | 'failed') => isOpen && setReferral(result)
    // A rejected request and an answer with an invalid code end in the same `failed` state, so the
    // card never builds a link from a bad code.
    myReferral().then(
      // Without a valid code, sign-ups through the link would not be counted.
      (answer) => show(isReferralCode(answer.code) ? answer : 'failed'),
      () => show('failed'),
    )
    return () => {
      isOpen = false
    }
  }, [])

  return referral
}

function ReferralLink({ code, signups }: Referral) {
  const { t } = useT()
  const [isCopied, showCopied] = useTemporaryFlag(1500)
  const link = referralLink(code)

  async function handleCopy() {
    // The button changes to its copied state only if `copyText` reports success, so that a failed
    // copy isn't confirmed.
    if (await copyText(link)) showCopied()
  }

  async function handleShare() {
    const content = { title: t('referral.shareTitle'), text: t('referral.shareText'), url: link }
    // `shareContent` rejects if the user closes the share sheet. Then don't copy the link either.
    const isShared = await shareContent(content).catch(() => true)
    // Only a false result falls back to copying. It goes through `handleCopy`, so the copy button
    // then shows that the link is on the clipboard.
    if (!isShared) await handleCopy()
  }

  return (
    <>
      <output className="bm-referral-link" aria-label={t('referral.linkLabel')}>
        {link}
      </output>
      <div className="bm-row">
        <button type="button" className="bm-btn bm-btn-primary" onClick={handleCopy}>
          {isCopied ? <Check size={18} aria-hidden /> : <Copy size={18} aria-hidden />}
          {t(isCopied ? 'referral.copied' : 'referral.copy')}
        </button>
        <button type="button" className="bm-btn bm-btn-secondary" onClick={handleShare}>
          <Share2 size={18} aria-hidden />
          {t('referral.share')}
        </button>
      </div>
      <p className="bm-referral-count">
        <strong>{signups}</strong> {t('referral.count.signups')}
      </p>
    </>
  )
}
