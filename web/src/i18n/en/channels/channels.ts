/**
 * Words for connecting, choosing, moving and repairing social accounts. An account belongs to one
 * workspace at a time, so ticking one used elsewhere moves it, and its conversations and contacts
 * stay behind. Error texts are split by cause because the remedy or the loss differs: of the two
 * for removed Google access, only one says that stored channel data was deleted. A personal
 * profile warns that another person's sign-in adds a new channel instead of renewing this one.
 * LinkedIn's 60 days and the pending TikTok and Google checks are fixed wording, so they must be
 * edited when those facts change.
 */
export const channels = {
  'channels.alreadyConnected': 'already connected',
  'channels.chatMenu': 'Chat menu',
  'channels.connect': 'Connect',
  'channels.connectedElsewhere': 'Connected in another workspace. Ticking it moves it here.',
  'channels.count': '{n} connected',
  'channels.disconnect': 'Disconnect',
  'channels.disconnectConfirm':
    'Disconnect {name}? Scheduled posts to this channel will fail until it is reconnected.',
  'channels.emptyText': 'Connect Instagram, Facebook, Threads or LinkedIn to start scheduling.',
  'channels.emptyTextYoutube':
    'Connect Instagram, Facebook, Threads, LinkedIn or YouTube to start scheduling.',
  'channels.emptyTitle': 'No accounts connected yet',
  'channels.err.moved':
    'This account was connected in another workspace, so it moved there. Connect it here again to move it back.',
  'channels.err.pagePermission':
    'Brindlemark did not get full access to this Page. Press Reconnect and, in the Facebook dialog, opt in to all your Pages.',
  'channels.err.pinterestAccess':
    'Pinterest no longer accepts our access to this account. Press Reconnect and sign in again.',
  'channels.err.revoked':
    'Access was removed on the Facebook side, for example after a password change. Press Reconnect.',
  'channels.err.tiktokAccess':
    'TikTok no longer accepts our access to this account. Press Reconnect and sign in again.',
  'channels.err.tiktokPermission':
    'TikTok did not give Brindlemark permission to post to this account. Press Reconnect and allow every permission.',
  'channels.err.tokenExpired':
    'Facebook no longer accepts our access to this account. Press Reconnect and sign in again.',
  'channels.err.xAccess':
    'X no longer accepts our access to this account. Press Reconnect and sign in again.',
  'channels.err.youtubeAccessRemoved':
    'Access was removed in your Google Account. Press Reconnect to publish to this channel again.',
  'channels.err.youtubeRevoked':
    'Access was removed in your Google Account, so Brindlemark deleted what it kept about this channel. Press Reconnect to publish to it again.',
  'channels.expiringSoon':
    'Press Reconnect by this date. If you do not, posts to this account stop until you reconnect.',
  'channels.iglogin': 'Instagram only',
  'channels.igloginHint':
    'For an Instagram account without a Facebook Page. You sign in with Instagram, and Brindlemark gets that one account.',
  'channels.inboxOff':
    'Messages and comments from this account are not reaching Brindlemark, so the inbox and auto-replies stay quiet. Press Reconnect to fix it.',
  'channels.linkedin': 'LinkedIn profile',
  'channels.linkedinHint':
    'Posts go to your own LinkedIn profile. LinkedIn asks you to sign in again every 60 days; the date shows under the account. Company pages come later.',
  'channels.meta': 'Instagram + Facebook',
  'channels.metaAllPagesHint':
    'In the Facebook dialog, choose "all current and future Pages" (or tick every Page and Instagram account you manage). Facebook replaces your earlier choice each time, so picking only one Page disconnects the others in your other workspaces. You choose which accounts belong to this workspace in the next step.',
  'channels.moveConfirm':
    '{names} is connected in another workspace. It moves here, and the other workspace can no longer post or chat with it. Its auto-replies, chat menu, conversations and contacts stay in the other workspace.',
  'channels.moveLabel': 'Move it here',
  'channels.moveTitle': 'Move to this workspace?',
  'channels.notConnected': 'Not connected',
  'channels.ownProfile':
    'This is the personal profile of {name}, so only {name} can renew it. If someone else presses Reconnect and signs in, their own profile is added as a new channel and this one still runs out.',
  'channels.phase': 'Built in phase {n}',
  'channels.pickConfirm': 'Add {n} selected',
  'channels.pickText':
    'Only the accounts you tick are added to {ws}. Untick anything that belongs to another brand.',
  'channels.pinterest.boardName': 'Board name',
  'channels.pinterest.boardNamePlaceholder': 'Summer recipes',
  'channels.pinterest.createBoard': 'Create board',
  'channels.pinterest.defaultBoard': 'Default board',
  'channels.pinterest.needsReconnect': 'Reconnect Pinterest to allow Brindlemark to create boards.',
  'channels.pinterest.newBoard': 'New board',
  'channels.pinterest.newBoardHint':
    'Brindlemark makes a public board on your Pinterest account. Everyone on Pinterest can see it.',
  'channels.pinterest.noBoards':
    'This account has no boards yet, so nothing can be pinned. Press New board, or create a board on Pinterest and press Refresh boards.',
  'channels.pinterest.pickBoard': 'Pick a board',
  'channels.pinterest.refreshBoards': 'Refresh boards',
  'channels.pinterestHint':
    'Pins go to a board on the Pinterest account you sign in with. Pick the board in each post, or leave it and the pin goes to the default board you set here.',
  'channels.publishOff':
    'Brindlemark cannot post here, because the box for posting was not ticked when this account was connected. Press Reconnect and leave every box ticked.',
  'channels.reconnect': 'Reconnect',
  'channels.reconnectBy': 'Reconnect by {date}',
  'channels.status.active': 'Active',
  'channels.status.error': 'Error',
  'channels.status.expired': 'Reconnect needed',
  'channels.status.moved': 'Moved',
  'channels.status.revoked': 'Revoked',
  'channels.subtitle': 'Connect the accounts Brindlemark should publish to.',
  'channels.testing': 'Testing',
  'channels.testingHint': 'Open to testers only. Other workspaces see it as coming.',
  'channels.tiktokHint':
    'Videos go to the TikTok account you sign in with. You choose who can see each one when you write the post. TikTok has not finished checking Brindlemark yet, so until then the account must be set to private and every video posts as Only me.',
  'channels.title': 'Channels',
  'channels.tokenRanOut':
    'The connection ran out. Press Reconnect to post here again, then press Retry on posts that did not go out.',
  'channels.youtubeHint':
    'Videos go to the YouTube channel you pick when you sign in with Google. Each post needs one video, and its first line becomes the title. Google has not finished checking Brindlemark yet, so it shows a warning when you connect, and every video stays private until that check is done.',
}
