/**
 * Words for what an operator can do from the dashboard, and for log lines about what the system
 * did by itself. The close reasons are lowercase clauses without a full stop, because they fit
 * into {reason}: "Closed sending it had opened by itself: the workspace is suspended. It opens
 * again by itself when that changes." Apart from the shared "yes" button, each confirm key ends in
 * the same word as its action key, so renaming one means renaming the other. Some actions, such as
 * sending a campaign back or dismissing an inbox item, have no question here. Campaign approval
 * says "about" because {estimate} is not an exact count.
 */
export const actions = {
  'adminDash.log.import_approved':
    'Approved the import "{list}" ({people} people): small, clean, and a person approved an import here before.',
  'adminDash.log.sending_closed':
    'Closed sending it had opened by itself: {reason}. It opens again by itself when that changes.',
  'adminDash.closeReason.suspended': 'the workspace is suspended',
  'adminDash.closeReason.sender': 'the sender is not complete and active',
  'adminDash.closeReason.brindlemail_off': 'email is switched off',
  'adminDash.action.resumeCampaign': 'Resume',
  'adminDash.action.resumeSequence': 'Resume',
  'adminDash.action.open': 'Open',
  'adminDash.action.approveCampaign': 'Approve',
  'adminDash.action.sendBackCampaign': 'Send back',
  'adminDash.action.approveImport': 'Approve',
  'adminDash.action.refuseImport': 'Refuse',
  'adminDash.action.makeSenderActive': 'Make active',
  'adminDash.action.approveAccess': 'Approve',
  'adminDash.action.rejectAccess': 'Refuse',
  'adminDash.action.inboxDone': 'Done',
  'adminDash.action.inboxBacklog': 'Backlog',
  'adminDash.action.inboxDismiss': 'Dismiss',
  'adminDash.action.resolveAlert': 'Mark handled',
  'adminDash.action.openX': 'Open the X console',
  'adminDash.action.emailOwner': 'Email the owner',
  'adminDash.action.switchOnEmail': 'Switch on email',
  'adminDash.action.removeMailDomain': 'Remove domain',
  'adminDash.action.restorePage': 'Put back',
  'adminDash.action.keepPageDown': 'Keep it down',
  'adminDash.confirm.resumeSequence':
    'Resume the automation "{name}"? Its emails go to the people waiting again.',
  'adminDash.confirm.resumeCampaign': 'Resume "{name}"? It goes on to everyone still waiting.',
  'adminDash.confirm.approveCampaign': 'Approve "{name}" for about {estimate} people?',
  'adminDash.confirm.approveImport':
    'Approve the import "{list}"? Campaigns can then reach its {people} people.',
  'adminDash.confirm.makeSenderActive': 'Make the sender active? Their campaigns go out again.',
  'adminDash.confirm.rejectAccess': 'Refuse early access for {email}?',
  'adminDash.confirm.switchOnEmail':
    'Switch on email for {workspace}? Check the business first: registered, a live website on its own domain, a reply address that gets mail.',
  'adminDash.confirm.removeMailDomain':
    'Remove {domain} from {workspace}? It is deleted in Amazon SES and their emails go from the shared domain.',
  'adminDash.confirm.yes': 'Yes, do it',
  'adminDash.confirm.restorePage': 'Put {url} back? Visitors see it again, and the owners get an email.',
}
