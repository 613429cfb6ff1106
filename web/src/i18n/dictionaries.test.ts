import { expect, test } from 'vitest'
import { ANALYTICS_MESSAGES_EN, ANALYTICS_MESSAGES_SV } from './analyticsTexts.ts'
import { CHANNEL_MESSAGES_EN, CHANNEL_MESSAGES_SV } from './channelTexts.ts'
import { CORE_MESSAGES_EN } from './en/index.ts'
import { POST_MESSAGES_EN } from './en/posts/index.ts'
import { FLOW_MESSAGES_EN, FLOW_MESSAGES_SV } from './flowTexts.ts'
import { INBOX_MESSAGES_EN, INBOX_MESSAGES_SV } from './inboxTexts.ts'
import { CORE_MESSAGES_SV } from './sv/index.ts'
import { POST_MESSAGES_SV } from './sv/posts/index.ts'

const en = {
  ...CORE_MESSAGES_EN,
  ...POST_MESSAGES_EN,
  ...CHANNEL_MESSAGES_EN,
  ...ANALYTICS_MESSAGES_EN,
  ...INBOX_MESSAGES_EN,
  ...FLOW_MESSAGES_EN,
}
const sv = {
  ...CORE_MESSAGES_SV,
  ...POST_MESSAGES_SV,
  ...CHANNEL_MESSAGES_SV,
  ...ANALYTICS_MESSAGES_SV,
  ...INBOX_MESSAGES_SV,
  ...FLOW_MESSAGES_SV,
}

/** Every key of the namespaces whose texts are complete. The others grow with their screens. */
const FINISHED = {
  access:
    'otherAccount pending.site pending.text pending.title rejected.text rejected.title request.company request.name request.reason request.send request.text request.title request.website verify.done verify.hint verify.notYet verify.resend verify.sent verify.text verify.title',
  account:
    'changePassword currentPassword email emailHint emails emailsText err.invalid-credential err.mismatch err.requires-recent-login err.weak-password err.wrong-password forgotInstead googleOnly newPassword newPasswordAgain password passwordChanged pref.inbox pref.inboxHint pref.productUpdates pref.productUpdatesHint pref.publishFailures pref.publishFailuresHint pref.weeklySummary pref.weeklySummaryHint profile sendSetLink title',
  app: 'framed loading name unreachable unreachableBanner unreachableReload updateNow updateReady version',
  auth: 'agree continueGoogle earlyAccess email err.email-already-in-use err.generic err.invalid-credential err.invalid-email err.popup-closed-by-user err.user-not-found err.weak-password err.wrong-password fillEmail forgot haveAccount name noAccount password privacy referred resetSent signIn signInInstead signUp tagline1 tagline2 terms',
  authAction: 'nothingChanged otherText otherTitle resetText resetTitle signIn verifyText verifyTitle',
  chatSettings: 'subtitle title',
  common: 'back cancel close confirm delete edit next no none yes',
  danger: 'accountButton accountConfirm accountText title wsButton wsConfirm wsPlaceholder wsText',
  emailSettings: 'subtitle title',
  industry: 'coach gym other restaurant salon',
  nav: 'academy account analytics calendar campaigns channels contacts dashboard favourites favouritesEdit favouritesHint favouritesSave flows help helpFor inTesting inbox landingPages library mailAutomations manager media menu menuAttention new newAutomation newEmail newPost newWorkspace part.chat part.email part.social queue settings signOut signOutAnyway signOutWaiting soon unread workspace',
  onboarding:
    'brandName brandPlaceholder cancel create err.create err.invite industry industryHint invited joining newWorkspace subtitle timezone welcome',
  referral: 'copied copy count.signups error intro linkLabel loading share shareText shareTitle title',
  resetPassword: 'back mismatch new repeat save text title',
  role: 'editor owner viewer',
  suspended: 'banner blocked learnMore publishBlocked',
  theme: 'dark hint light system title',
  verifyEmail:
    'askText askTitle cannotSignIn confirm continue doneText doneTitle failedHint failedTitle otherText otherTitle signIn signInText signInTitle signOut',
  whatsNew: 'all changelog close empty title',
  ai: 'brief briefPlaceholder cost generate generateHint hashtags needBrief needChannelHint rewrite rewriteHint shorter',
  calendar: 'connect dayEmpty drafts emptyText emptyTitle month next prev title to today week',
  composer:
    'automation.bound automation.create automation.created automation.hint automation.keyword automation.needChannel automation.none automation.open automation.pick automation.title autosaved autosaving basePlaceholder baseTab baseText cancelConfirm cancelSchedule channelGone channels deleteConfirm discard editTitle firstComment fixErrors format hashtags hashtagsPlaceholder keepScheduled link lost.contested lost.failed lost.gone lost.out media mediaGone needChannel needTime noChannels noMedia notFound override overridePlaceholder pastTime pickMedia pinTitle pinterest.board pinterest.defaultBoard pinterest.missingBoard pinterest.noBoards pinterest.pickBoard preview previewEmpty privacy privacy.private privacy.public privacy.unlisted progress.failed progress.finishing progress.inbox progress.later progress.leave progress.processing progress.published progress.sending progress.title progress.waiting publishNow publishNowConfirm publishNowTitle removeChannel removeMedia saveAsNew saveDraft schedule takenBack tiktok.account tiktok.allow tiktok.allowComment tiktok.allowDuet tiktok.allowStitch tiktok.brandedContent tiktok.brandedContentHint tiktok.brandedNotPrivate tiktok.brandedPolicy tiktok.cannotPost tiktok.declaration tiktok.declarationBranded tiktok.disclose tiktok.discloseHint tiktok.inboxNote tiktok.labelPaid tiktok.labelPromotional tiktok.loadFailed tiktok.loading tiktok.mode tiktok.mode.direct tiktok.mode.inbox tiktok.music tiktok.needBrand tiktok.offByCreator tiktok.preview tiktok.previewLoading tiktok.privacy tiktok.privacy.FOLLOWER_OF_CREATOR tiktok.privacy.MUTUAL_FOLLOW_FRIENDS tiktok.privacy.PUBLIC_TO_EVERYONE tiktok.privacy.SELF_ONLY tiktok.privacyPick tiktok.processing tiktok.reload tiktok.sentToInbox tiktok.sentToInboxUnapproved tiktok.yourBrand tiktok.yourBrandHint title videoTitle when x.countHint',
  dictate:
    'cancel error.empty error.mic-denied error.mic-failed error.mic-missing error.too-short error.unsupported recording sending start startTitle stop',
  editor: 'addText addTextToSelected createNew darken font fontLoading name nameHint noLogo save size',
  evergreen:
    'badge count days emptyText emptyTitle gap gapDays hour intro last.failed last.made last.none last.skipped mark markHint marked markedHint minute mode mode.draft mode.draftHint mode.publish mode.publishHint never next note.ai_failed note.needs_you off on posts remove save saved time title',
  failed: 'deleteConfirm deleteConfirmPartial hint hintPartial published title titlePartial toDraft',
  ideas:
    'add deleteConfirm empty emptyText hideUsed makePost markUsed placeholder reopen shortcut showUsed used',
  media:
    'altText deleteConfirm drop dropShort emptyLibrary emptyText emptyTitle name pickTitle subtitle title useSelected variants',
  postCheck:
    'again brandVoice.0 brandVoice.1 brandVoice.2 brandVoice.none cta.no cta.yes hint hook.0 hook.1 hook.2 label.brandVoice label.cta label.hook label.riskyClaims risky.no risky.yes run stale',
  queue:
    'automation duplicate emptyTab emptyText note.held note.heldX note.uploading note.uploadingTiktok note.uploadingX note.waiting note.waitingX open retry subtitle tab.drafts tab.evergreen tab.failed tab.published tab.scheduled target.held target.uploading target.waiting title unscheduled',
  review:
    'button buttonHint changedSince close copied copy done doneEmailed doneHint email emailPlaceholder link makeLink message name namePlaceholder noDate none note pick sendEmail short.approved short.changes short.pending state.approved state.changes state.pending text title',
  status: 'cancelled draft failed partial published publishing scheduled',
  upload: 'err.fontTooBig err.fontType err.noFile err.tooBig err.type',
  flows:
    'accounts.connect accounts.hint accounts.none accounts.one activate addons.ai addons.aiHint addons.aiInstruction addons.email addons.emailAsk addons.emailConsent addons.emailConsentHint addons.emailInvalid addons.emailRewardWarning addons.emailThanks addons.follow addons.followButton addons.followNo addons.followText addons.followUp addons.followUpDelay addons.followUpNeedsReply addons.followUpOnlyNoClick addons.followUpText addons.title adv.add adv.buttonTarget adv.buttons adv.cond.addRule adv.cond.all adv.cond.any adv.cond.hint adv.cond.kind.email adv.cond.kind.field adv.cond.kind.follows adv.cond.kind.segment adv.cond.kind.tag adv.cond.kind.window adv.cond.no adv.cond.op.contains adv.cond.op.gt adv.cond.op.is adv.cond.op.isNot adv.cond.op.lt adv.cond.op.notSet adv.cond.op.set adv.cond.segmentPick adv.cond.yes adv.delay.amount adv.delay.between adv.delay.days adv.delay.hint adv.delay.hours adv.delay.minutes adv.delay.weekdays adv.down adv.field.clear adv.field.createHint adv.field.custom adv.field.key adv.field.name adv.field.namePlaceholder adv.field.new adv.field.value adv.hint adv.max adv.next adv.question.answer adv.question.birthdayHint adv.question.invalid adv.question.invalidHint adv.question.key adv.question.no adv.question.text adv.question.type.birthday adv.question.type.date adv.question.type.email adv.question.type.number adv.question.type.text adv.question.type.yesno adv.question.yes adv.remove adv.stepN adv.stop adv.tags.create adv.tags.label adv.title adv.type.addTag adv.type.condition adv.type.delay adv.type.message adv.type.question adv.type.removeTag adv.type.setField adv.up advanced button buttonHint card.ask_review.text card.ask_review.title card.comment_to_dm.text card.comment_to_dm.title card.default_reply.text card.default_reply.title card.dm_keyword.text card.dm_keyword.title card.ref_link.text card.ref_link.title card.story_mention.text card.story_mention.title card.story_reply.text card.story_reply.title chat.text chat.title code.copied code.copy code.copyFailed code.download code.getStarted code.hint code.label code.link code.noHandle code.qr code.requirements code.taken delay.1380 delay.180 delay.30 delay.360 delay.60 delay.720 delay.label delay.min delay.minutes delay.none delete draft.discard draft.discardConfirm draft.gone draft.restored draft.startOver editTitle empty emptyText err.button err.buttonLong err.code err.events err.field err.hours err.keywords err.linkButtonMax err.noLink err.notFound err.oneAccount err.posts err.rule err.sameWay err.tags err.text err.textLong err.url err.wait events.booking events.bookingHint events.hint events.sale events.saleHint events.window failures.banner failures.busy failures.cannot.channel_off failures.cannot.flow_off failures.cannot.too_old failures.commented failures.empty failures.emptyOld failures.intro failures.loadError failures.reason.already_replied failures.reason.automation_off failures.reason.blocked failures.reason.channel_off failures.reason.comment_gone failures.reason.flow_off failures.reason.meta_busy failures.reason.no_permission failures.reason.opted_out failures.reason.paused failures.reason.person_unavailable failures.reason.rate_limited failures.reason.reconnect failures.reason.refused failures.reason.suspended failures.reason.too_old failures.reason.unknown failures.retryingNote failures.sendAgain failures.sentBy.later_comment failures.sentBy.manual failures.sentBy.retry failures.show failures.someone failures.status.failed failures.status.retrying failures.status.sent failures.status.skipped failures.stillNot failures.title hours.always hours.from hours.hint hours.to hours.toggle keywords.any keywords.anyHint keywords.anyWarnComment keywords.anyWarnDm keywords.exact keywords.hint keywords.label keywords.optional keywords.placeholder keywords.remove link.asButton link.buttonDefault link.buttonHint link.buttonLabel link.clickTags link.clickTagsHint link.label link.missingToken link.pageUrl link.placeholder link.reviewUrl link.reviewUrlHint link.url link.urlHint list.after.booking list.after.both list.after.sale list.anyWord list.bookings list.bookingsTitle list.bound list.clicks list.clicksTotal list.completed list.ctr list.defaultReplies list.defaultReply list.deleteConfirm list.emails list.entered list.eventStarts list.failed list.hours list.linkAndQr list.mentions list.onAny list.onBound list.onDm list.onMention list.onNext list.onOnePost list.onPost list.onRef list.onStory list.onStoryAny list.pinned list.refClicks list.retrying list.sales list.salesTitle list.storyReplies mention.once mention.onceHint name.anyComment name.anyMessage name.label newFlow newTitle off on onComment opening.button opening.hint opening.label opening.skip pause pickSubtitle pickTitle post.any post.bound post.boundHint post.boundList post.boundNone post.load post.loading post.max post.next post.nextHint post.none post.older post.remove post.selected post.specific post.unknown preview.addTag preview.after preview.afterAlways preview.anyWord preview.booked preview.claude preview.comment preview.cond preview.default preview.dm preview.email preview.empty preview.follows preview.link preview.mention preview.person preview.question preview.ref preview.removeTag preview.setField preview.story preview.tap preview.title preview.wait preview.waitBetween preview.you publicReply.like publicReply.likeHint publicReply.requestsHint publicReply.rotateHint publicReply.toggle publicReply.variation publicReply.variations save savedOn savedWaiting step.accounts step.code step.events step.hours step.keywords step.link step.message step.opening step.post step.thanks stepOf subtitle textLong title tpl.aiInstruction tpl.commentKeyword tpl.defaultReply tpl.dmKeyword tpl.dmLink tpl.dmOpening tpl.emailAsk tpl.emailInvalid tpl.emailThanks tpl.followButton tpl.followNo tpl.followText tpl.followUp tpl.link tpl.mentionThanks tpl.opening tpl.openingButton tpl.publicReply tpl.publicReply2 tpl.publicReply3 tpl.refLink tpl.refOpening tpl.reviewButton tpl.reviewLink tpl.storyLink tpl.storyOpening tplCommentTitle tplDefaultTitle tplDmTitle tplMentionTitle tplRefTitle tplReviewTitle tplStoryTitle weekday.0 weekday.1 weekday.2 weekday.3 weekday.4 weekday.5 weekday.6',
  analytics:
    'accountsEngaged7d avgReach day.fri day.mon day.sat day.sun day.thu day.tue day.wed days emptyText emptyTitle followersOnline insightCtaLess insightCtaMore insightDay insightLength insightSlots insightTheme insightType len.long len.medium len.short nPosts nPosts1 noChannelsTitle noText profileViews7d refresh refreshed subtitle theme.behind_scenes theme.community theme.education theme.event theme.inspiration theme.offer theme.other themesPending title type.carousel type.image type.post type.video',
  channels:
    'alert.expiring alert.expiringOwn alert.inbox alert.many alert.nav alert.open alert.publish alert.reconnect alreadyConnected chatMenu connect connectedElsewhere count disconnect disconnectConfirm emptyText emptyTextYoutube emptyTitle err.moved err.pagePermission err.pinterestAccess err.revoked err.tiktokAccess err.tiktokPermission err.tokenExpired err.xAccess err.youtubeAccessRemoved err.youtubeRevoked expiringSoon iglogin igloginHint inboxOff linkedin linkedinHint meta metaAllPagesHint moveConfirm moveLabel moveTitle notConnected ownProfile phase pickConfirm pickText pinterest.boardName pinterest.boardNamePlaceholder pinterest.createBoard pinterest.defaultBoard pinterest.needsReconnect pinterest.newBoard pinterest.newBoardHint pinterest.noBoards pinterest.pickBoard pinterest.refreshBoards pinterestHint profile.addItem profile.addStarter profile.baseLink profile.createDefault profile.createFlow profile.defaultReply profile.defaultReplyHint profile.discard profile.flow profile.getStarted profile.getStartedHint profile.greeting profile.greetingHint profile.growth profile.growthHint profile.itemType profile.max profile.menu profile.menuFlow profile.menuHint profile.menuTitle profile.menuUrl profile.metaGetStarted profile.metaHas profile.neverSynced profile.newRefFlow profile.noFlows profile.noPermission profile.noRefFlows profile.overwrite profile.overwriteConfirm profile.pickFlow profile.question profile.readFailed profile.reconnectHint profile.remove profile.save profile.saved profile.starters profile.startersHint profile.synced profile.title publishOff reconnect reconnectBy status.active status.error status.expired status.moved status.revoked subtitle testing testingHint tiktokHint title tokenRanOut youtubeHint',
  connect:
    'adding closed connectAgain connecting continue doneCount err.denied err.expired err.noAccounts err.notAvailable err.platform generic.step1 generic.step2 iglogin.step1 iglogin.step2 linkedin.step1 linkedin.step2 meta.step1 meta.step2 nothingPosted pinterest.step1 pinterest.step2 platformSaid publishOff publishOffLater publishOffPick startAgain stepDone threads.step1 threads.step2 tiktok.step1 tiktok.step2 title tryAgain waiting waitingHint x.step1 x.step2 youtube.step1 youtube.step2',
  oauth: 'backToChannels closeHint done failed goingBack pickInApp',
  report: 'button mailHint mailStart mailStop month open soFar',
  stats:
    'overview overviewText followers followersSub followersSub1 changeIn noChangeYet posts postsSub postsAtLeast engagement engagementSub rate rateSub reach reachSub noData noEngagement noReach top topText topEmpty like1 likes comment1 comments reachOf open bestTimes bestTimesText bestTimesEmpty lift byWeekdayAll compare col.channel col.followers col.change col.posts col.perPostLong col.reach channels asOf noSnapshot postsByBrindlemark inDays postsInPeriod totalPosts monthlyViews perPost followerTrend reachTrend lineWaits reachPending reachMissing byWeekday byHour byType byTheme onlineByHour what why.pinterest why.threads why.tiktok why.linkedin why.youtube why.x why.other onlyPosts noChannelsText changeSince engagementNewest fromRange fromRange1 fromNewest',
  contacts:
    'actions all birthday.next_month birthday.this_month bulk.add bulk.clear bulk.done bulk.newTag bulk.partly bulk.remove bulk.selected bulk.tag channel.emailOnly col.activity col.assigned col.channel col.emails col.lastContact col.name col.source col.tags columns duplicate emailState.blocked emailState.no emailState.notAsked emailState.waiting emailState.yes empty emptyText engagement.cold engagement.hot engagement.warm err.fieldKey export exportMailchimp exportSelected exported exportedMailchimp field.birthday field.first_name field.last_name field.phone filterBirthday filterChannel filterEngagement filterSource filterStatus filterTag filters hasEmail import matching noEmail noMatch openConversation optCol.assigned optCol.source search segment.all segment.delete segment.deleteConfirm segment.label segment.namePrompt segment.save segment.saved select selectAll showMore showingMax shownOf source.comment source.dm source.form source.import source.ref_link source.story_mention source.story_reply standardFields standardFieldsAdded subtitle summary title unknownName',
  inbox:
    'deletedMeanwhile blankSend blankText blankTitle tooLong reason.already_replied reason.empty_step reason.suspended addTag aiAnswering assign assignToMe attachment.audio attachment.file attachment.image attachment.video automated automationOff automationOn automationToggle awaitingAnswer awaitingEmail close closed contact contact.askConfirm contact.askConfirmSent contact.birthdayHint contact.clicks contact.consent contact.consent.confirmed contact.consent.none contact.consent.pending contact.consent.unsubscribed contact.consentSaveFirst contact.delete contact.deleteConfirm contact.deleteText contact.deleteTitle contact.deletedMeanwhile contact.discard contact.email contact.emailSource.flow contact.emailSource.form contact.emailSource.manual contact.fields contact.flow contact.invalidBirthday contact.invalidEmail contact.listHint contact.markAgreed contact.markAgreedDone contact.markAgreedHint contact.noClicks contact.noFields contact.openContacts contact.pendingHint contact.save contact.unreadable contact.unsaved empty emptyText filter.closed filter.mine filter.open filter.unassigned filterEmpty importedBadge importedHint lastSkip needsHuman newTag noMessages noTags notDelivered notDeliveredNumber notDeliveredWindow notSent notSentYet optedOut optedOutHint paused pausedHint reason.automation_off reason.backoff reason.flow_gone reason.no_send_slot reason.opted_out reason.outside_hours reason.paused reason.rate_cap reason.send_failed reason.story_mention_recent reason.window_closed referral reopen replyPlaceholder resume savedReplies savedRepliesEmpty send sendAgain sending sound storyMention storyReply subtitle system.send_failed system.skipped_already_replied system.skipped_automation_off system.skipped_backoff system.skipped_empty_step system.skipped_flow_gone system.skipped_no_send_slot system.skipped_opted_out system.skipped_outside_hours system.skipped_paused system.skipped_rate_cap system.skipped_story_mention_recent system.skipped_suspended system.skipped_window_closed tags tapped threadWaiting title unassigned unsent waitingForThem waitingForThemHint windowClosed windowClosedHint windowOpen you',
}

test.each(Object.entries(FINISHED))('%s has all its texts', (namespace, keys) => {
  const written = Object.keys(en).filter((key) => key.startsWith(`${namespace}.`))
  expect(written.sort()).toEqual(
    keys
      .split(' ')
      .map((key) => `${namespace}.${key}`)
      .sort(),
  )
})

const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort()

test('a text has the same placeholders in both languages', () => {
  const differing = Object.entries(sv).filter(
    ([key, text]) => String(placeholders(text)) !== String(placeholders(en[key as keyof typeof en])),
  )
  expect(differing).toEqual([])
})
