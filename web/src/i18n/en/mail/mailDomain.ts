import { config } from '../../../config.ts'

/** Written for people who don't know DNS. */
export const mailDomain = {
  'mailDomain.title': 'Send from your own domain',
  'mailDomain.intro':
    'Right now your emails come from a Brindlemark address. With your own domain they come from an address like hello@mail.yourbusiness.com. People know it is you, and mail services trust it more.',
  'mailDomain.noSender': 'Save the sender above first. Then you can add your own domain.',
  'mailDomain.ownerOnly': 'Only the workspace owner can add or change the domain.',
  'mailDomain.help': 'How it works',

  'mailDomain.tipTitle': 'Tip: use a subdomain, like mail.yourbusiness.com',
  'mailDomain.tip':
    'A subdomain is an extra word in front of your domain. Your newsletters then build their own name with mail services. If some people mark a newsletter as spam, the email you write from your normal address is not hurt. And the records your website and inbox use stay as they are.',
  'mailDomain.domainLabel': 'Domain',
  'mailDomain.domainPlaceholder': 'mail.yourbusiness.com',
  'mailDomain.localLabel': 'Address',
  'mailDomain.localPlaceholder': 'hello',
  'mailDomain.preview': 'Your emails will come from {from}',
  'mailDomain.add': 'Add domain',

  'mailDomain.status.creating': 'Setting up',
  'mailDomain.status.pending': 'Waiting for DNS',
  'mailDomain.status.verified': 'Ready',
  'mailDomain.status.failed': 'Not found',
  'mailDomain.status.broken': 'Not working',
  'mailDomain.status.removing': 'Removing',

  'mailDomain.fromNow': 'Your campaigns and automations come from {from}.',
  'mailDomain.fromShared':
    'Until your domain is ready, your emails come from {from}. Replies still go to you.',
  'mailDomain.brokenText':
    'Your domain stopped working, so your emails come from {from} for now. Put back the records marked below and press Check.',
  'mailDomain.confirmNote':
    'Confirmation emails, the ones people get when they sign up, always come from {shared}.',
  'mailDomain.fromOwn':
    'Campaigns and automations are sent from {from}. Confirmation emails are sent from {shared}.',

  'mailDomain.preparing': 'We are getting the records for your domain ready. It takes a moment.',
  'mailDomain.stepsTitle': 'What to do',
  'mailDomain.step1':
    'Open the website where you manage your domain. That is often where you bought it, like GoDaddy, Namecheap, Cloudflare or your web host.',
  'mailDomain.step2': 'Find the page called DNS, DNS records or DNS settings.',
  'mailDomain.step3': 'Add the {n} records below, one at a time. Copy each name and value exactly.',
  'mailDomain.step4':
    'Come back and press Check. The records can take a few minutes, or up to a day, to show up.',
  'mailDomain.hostHint':
    'Many DNS pages add {zone} to the name by themselves. Then enter only the short name.',

  'mailDomain.provider.at': "Your domain's DNS is at {name}",
  'mailDomain.provider.open': 'Open {name}',
  'mailDomain.provider.step1': 'Sign in to {name} and go to {path}.',
  'mailDomain.provider.step2': 'Press {add} and pick the type CNAME.',
  'mailDomain.provider.step2Plain': 'Add a new record and pick the type CNAME.',
  'mailDomain.provider.step3':
    'Copy the short name into {nameField} and the value into {valueField}. Do the same for all {n} records below.',
  'mailDomain.provider.step3Plain':
    'Copy the short name into the name box and the value into the value box. Do the same for all {n} records below.',
  'mailDomain.provider.noProxy':
    'Switch the orange cloud off, so each record says DNS only. Otherwise Cloudflare hides it.',
  'mailDomain.provider.step4': 'Come back here and press Check. It can take a few minutes, or up to a day.',
  'mailDomain.provider.usually': 'Menus change now and then. If a word is different, look for DNS.',

  'mailDomain.requiredTitle': 'The {n} records you need',
  'mailDomain.col.type': 'Type',
  'mailDomain.col.name': 'Name',
  'mailDomain.col.short': 'Short name',
  'mailDomain.col.value': 'Value',
  'mailDomain.col.priority': 'Priority',
  'mailDomain.copy': 'Copy',
  'mailDomain.copied': 'Copied',

  'mailDomain.rec.found': 'Found',
  'mailDomain.rec.missing': 'Not found yet',
  'mailDomain.rec.wrong': 'Has another value',
  'mailDomain.rec.extra': 'Another record is in the way',
  'mailDomain.rec.doubled': 'Name added twice',
  'mailDomain.rec.unknown': 'Could not look',
  'mailDomain.hint.doubled':
    'Your DNS page added {zone} to the name a second time. Delete the record and add it again with the short name.',
  'mailDomain.hint.extraMx': 'Only one MX record may be on {name}. Delete the others there.',
  'mailDomain.hint.extraSpf':
    'Only one record starting with v=spf1 may be on {name}. Delete the other one there.',
  'mailDomain.hint.wrong': 'Change the value to the one shown here.',

  'mailDomain.extraTitle': 'Extra, if you like: {n} records for a bounce address on your domain',
  'mailDomain.extraTitle.one': 'Extra, if you like: a record for a bounce address on your domain',
  'mailDomain.extraText':
    'Not needed to send. These records put bounced emails on {name}, your own domain, which gives mail services one more sign that it is you.',
  'mailDomain.extraActive': 'Your bounce address {name} works.',
  'mailDomain.extraStuck':
    'Amazon cannot find these two records yet. Check them against the values here, then press Check.',

  'mailDomain.dmarcTitle': 'Also add: a DMARC record',
  'mailDomain.dmarcText':
    'Gmail and Yahoo expect a DMARC record, and {domain} has none yet. This one only says that DMARC is there. It changes nothing about how your email is delivered.',
  'mailDomain.dmarcFound': 'DMARC record found at {at}.',

  'mailDomain.check': 'Check',
  'mailDomain.checked': 'Last checked {time}',
  'mailDomain.progress': 'Found {found} of {n} records',
  'mailDomain.autoCheck':
    'Brindlemark also checks by itself every 30 minutes, and emails you when the domain is ready.',

  'mailDomain.failedDkim':
    'Amazon, who sends our email, stopped looking for the three CNAME records after three days. Remove the domain and add it again. You get new records to add.',
  'mailDomain.blocker.dkim': 'The three CNAME records are not found yet.',
  'mailDomain.blocker.mail_from': 'The MX and TXT records for {mailFrom} are not found yet.',
  'mailDomain.blocker.association': 'Brindlemark is still setting up the domain. Press Check in a minute.',
  'mailDomain.blocker.identity_missing':
    'The domain is missing at Amazon. Press Check to set it up again. You then get new records.',
  'mailDomain.blocker.identity_taken': `Another setup at Amazon already uses this domain, so Brindlemark leaves it alone. Remove the domain here and write to ${config.supportEmail}.`,
  'mailDomain.blocker.dns_removed': 'The CNAME records were removed from your DNS.',
  'mailDomain.ready': 'All records are in place.',

  'mailDomain.changeAddress': 'Change address',
  'mailDomain.saveAddress': 'Save address',
  'mailDomain.cancel': 'Cancel',
  'mailDomain.remove': 'Remove domain',
  'mailDomain.removeConfirm':
    'Remove {domain}? Your emails come from {shared} again. To use the domain later, you add it again and get new records.',
  'mailDomain.removeAfter': 'After you remove it, you can delete the records from your DNS.',
  'mailDomain.postmaster':
    'Tip: add your domain to Google Postmaster Tools too. It shows how Gmail sees the emails you send.',
  'mailDomain.postmasterLink': 'Open Google Postmaster Tools',

  'mailDomain.send.title': 'Someone else looks after your domain?',
  'mailDomain.send.text':
    'Send these steps to your web agency or the colleague who runs your website. They get the records and a short guide, nothing else.',
  'mailDomain.send.label': 'Their email',
  'mailDomain.send.button': 'Send the steps',
  'mailDomain.send.sent': 'Sent to {to}.',

  'mailDomain.err.domain_empty': 'Enter the domain you want to send from, like mail.yourbusiness.com.',
  'mailDomain.err.domain_email': 'Enter only the domain, the part after the @.',
  'mailDomain.err.domain_invalid': 'That does not look like a domain. Enter it like mail.yourbusiness.com.',
  'mailDomain.err.domain_too_long': 'That domain is too long.',
  'mailDomain.err.domain_ip': 'Enter a domain name, not an IP address.',
  'mailDomain.err.domain_free_mail':
    'You cannot send from a free email service like Gmail or Outlook. Use a domain your business owns.',
  'mailDomain.err.domain_reserved': 'That domain cannot be used. Use a domain your business owns.',
  'mailDomain.err.local_empty': 'Enter the first part of the address, like hello or news.',
  'mailDomain.err.local_invalid':
    'Use lowercase letters, digits, dots, dashes or underscores. Start and end with a letter or digit.',
  'mailDomain.err.local_reserved':
    'That address is kept for mail systems. Choose another, like hello or news.',

  'mailDomain.err.taken': `Another Brindlemark workspace has added this domain. If it is yours, write to ${config.supportEmail}.`,
  'mailDomain.err.one_domain': 'This workspace already has a domain. Remove it first to add another.',
  'mailDomain.err.too_soon': 'Checked a moment ago. Try again in a few seconds.',
  'mailDomain.err.unavailable': 'Amazon did not answer. Try again in a minute.',
  'mailDomain.err.rejected': 'Amazon did not accept this domain. Check the spelling and try again.',
  'mailDomain.err.no_sender': 'Save the sender above first. Then you can add your own domain.',
  'mailDomain.err.not_enabled': 'Email is not switched on for this workspace yet.',
  'mailDomain.err.not_found': 'This workspace has no domain yet. Reload the page.',
  'mailDomain.err.not_configured': 'Email sending is not set up on the server yet.',
  'mailDomain.err.removing': 'This domain is being removed. Try again in a minute.',
  'mailDomain.err.released_recently':
    'This domain was not set up in time. You can add it again one week after it was removed.',
  'mailDomain.err.steps_address': 'Enter the email address of the person who looks after your domain.',
  'mailDomain.err.steps_limit': 'You can send the steps five times a day. Try again tomorrow.',
  'mailDomain.err.steps_again': 'The steps went to that address today already.',
  'mailDomain.err.steps_not_now': 'You can send the steps while the domain waits for its records.',
}
