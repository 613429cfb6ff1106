/*
 * Swedish wording for connecting a social media account to a workspace: the instructions before
 * the visit to the platform, the waiting messages, and the outcome or error afterwards. The
 * English table is imported as a type only, so it fixes which keys must exist here without its
 * text being loaded by this import. Entries are plain strings, and marks such as {name}, {n},
 * {text} and {accounts} stay in them literally until a caller fills them in.
 */
import type { connect as connectEn } from '../../en/channels/connect.ts'

/**
 * The Record type makes a missing or misspelled key a compile error, but it can't see inside the
 * strings, so a dropped or renamed {name} passes unnoticed. Several messages quote button labels:
 * the denied, expired, noAccounts and platform errors tell the user to press "Försök igen", which
 * is the text of connect.tryAgain, and publishOff quotes connect.connectAgain. Reword a label and
 * its quotes together. A .one key holds the singular, because Swedish changes more than the noun:
 * for 1 the text reads "1 konto anslutet ... hittar det", for 3 "3 konton anslutna ... hittar
 * dem". Platform instructions come in pairs, step1 for granting access and step2 for what follows.
 */
export const connect: Record<keyof typeof connectEn, string> = {
  'connect.adding': 'Lägger till i arbetsytan...',
  'connect.closed': 'Sidan hos {name} stängdes innan det var klart. Inget har anslutits.',
  'connect.connectAgain': 'Anslut igen',
  'connect.connecting': 'Ansluter ditt konto...',
  'connect.continue': 'Fortsätt till {name}',
  'connect.doneCount': 'Klart: {n} konton anslutna. Du hittar dem på den här sidan.',
  'connect.doneCount.one': 'Klart: {n} konto anslutet. Du hittar det på den här sidan.',
  'connect.err.denied':
    'Brindlemark fick inte lov hos {name}, så inget har anslutits. Tryck på Försök igen och tillåt Brindlemark.',
  'connect.err.expired': 'Anslutningen tog för lång tid och avbröts. Tryck på Försök igen.',
  'connect.err.noAccounts':
    'Brindlemark fick inget konto av {name}. Tryck på Försök igen och kryssa i de konton du vill lägga till.',
  'connect.err.notAvailable': 'Den här kanalen är inte öppen för arbetsytan än.',
  'connect.err.platform': 'Något gick fel hos {name}, så inget har anslutits. Tryck på Försök igen.',
  'connect.generic.step1': 'Logga in på plattformen och tillåt Brindlemark.',
  'connect.generic.step2': 'Brindlemark lägger till ditt konto.',
  'connect.iglogin.step1': 'Logga in på Instagram med ditt professionella konto och tillåt Brindlemark.',
  'connect.iglogin.step2': 'Brindlemark lägger till just det Instagram-kontot.',
  'connect.linkedin.step1': 'Logga in på LinkedIn och tillåt Brindlemark.',
  'connect.linkedin.step2': 'Brindlemark lägger till din egen LinkedIn-profil.',
  'connect.meta.step1':
    'Logga in på Facebook och tillåt Brindlemark. Välj alla nuvarande och framtida sidor.',
  'connect.meta.step2': 'Kryssa i de sidor och Instagram-konton som hör till den här arbetsytan.',
  'connect.nothingPosted': 'Brindlemark publicerar inget förrän du gör ett inlägg och schemalägger det.',
  'connect.pinterest.step1': 'Logga in på Pinterest och tillåt Brindlemark.',
  'connect.pinterest.step2': 'Brindlemark lägger till kontot och läser in dess anslagstavlor.',
  'connect.platformSaid': '{name} svarade: {text}',
  'connect.publishOff':
    'Brindlemark kan inte publicera på {accounts} än. Hos {name} var rutan som låter Brindlemark publicera inte ikryssad. Tryck på Anslut igen och låt alla rutor vara ikryssade.',
  'connect.publishOffLater': 'Senare',
  'connect.publishOffPick':
    'Brindlemark kan inte publicera här, för rutan för publicering var inte ikryssad.',
  'connect.startAgain': 'Börja om',
  'connect.stepDone': 'Klart. Kontot syns på den här sidan.',
  'connect.threads.step1': 'Logga in på Threads och tillåt Brindlemark. Låt alla rutor vara ikryssade.',
  'connect.threads.step2': 'Brindlemark lägger till din Threads-profil.',
  'connect.tiktok.step1': 'Logga in på TikTok och tillåt Brindlemark.',
  'connect.tiktok.step2': 'Brindlemark lägger till ditt TikTok-konto.',
  'connect.title': 'Anslut {name}',
  'connect.tryAgain': 'Försök igen',
  'connect.waiting': 'Väntar på {name}...',
  'connect.waitingHint': '{name} öppnas nu. Så snart du har tillåtit Brindlemark där kommer du tillbaka hit.',
  'connect.x.step1': 'Logga in på X och tillåt Brindlemark.',
  'connect.x.step2': 'Brindlemark lägger till ditt X-konto.',
  'connect.youtube.step1':
    'Välj ditt Google-konto och låt Brindlemark ladda upp videor. Om Google varnar för att Brindlemark inte är granskat än, tryck på Avancerat och gå vidare.',
  'connect.youtube.step2': 'Brindlemark lägger till din YouTube-kanal.',
}
