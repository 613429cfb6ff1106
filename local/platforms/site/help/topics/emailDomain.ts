/*
 * Defines the help texts, in English and Swedish, that guide an owner through sending email from
 * their own domain. The module is pure data: loading it builds one constant object, and it holds
 * no functions or changing state. Its sections follow the life of a domain, from adding it and
 * finding the DNS page, through records that fail to show up or disappear later, to what the
 * change leaves untouched. Each section pairs its two language versions with an id, the screen it
 * leads to and the role it concerns. The type import has no effect at run time.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Both languages must give the same steps and limits: three records, up to a day of waiting, and
 * removing the domain after more than three days. Words between asterisks quote labels on screen,
 * so a renamed button means editing both versions, and backticks mark sample addresses. The
 * doubled name arises when a DNS page appends the domain itself: for example,
 * `x.mail.yourbusiness.com` entered at `yourbusiness.com` becomes
 * `x.mail.yourbusiness.com.yourbusiness.com`, which is why the answer points to the short name.
 * The sample sender address uses `mail.` to agree with the subdomain advice in the last section.
 */
export const emailDomain: HelpTopic = {
  title: { en: 'Emails from your own domain', sv: 'Mejl från din egen domän' },
  screens: ['email'],
  sections: [
    {
      id: 'own-domain',
      leadsTo: ['email/settings'],
      role: 'owner',
      en: {
        question: 'How do my emails come from my own domain?',
        answer:
          'Open *Email settings*. Under *Send from your own domain* you fill in the address that you want, such as `hello@mail.yourbusiness.com`, and press *Add domain*. You then get three records: lines of text that show mail services that the domain is yours. Copy them to the page where you manage your domain, come back and press *Check*. We email you when everything is ready, and until then your emails go out as before.',
        keywords: 'own domain address sender from custom dns records cname dkim verify setup newsletter',
      },
      sv: {
        question: 'Hur skickar jag mejl från min egen domän?',
        answer:
          'Öppna *E-postinställningar*. Under *Skicka från din egen domän* fyller du i adressen som du vill ha, till exempel `hej@mail.dittforetag.se`, och trycker på *Lägg till domänen*. Då får du tre poster: rader som visar mejltjänsterna att domänen är din. Kopiera dem till sidan där du sköter din domän, kom tillbaka och tryck på *Kontrollera*. Vi mejlar dig när allt är klart, och till dess skickas dina mejl som förut.',
        keywords: 'egen domän adress avsändare dns poster cname dkim verifiera ställa in nyhetsbrev',
      },
    },
    {
      id: 'where-is-my-dns',
      leadsTo: ['email/settings'],
      role: 'owner',
      en: {
        question: 'Where do I find the DNS of my domain?',
        answer:
          'At the company where the domain is managed, which is often the one that you bought it from. Once you have added the domain, *Email settings* says which company that is, if we know it, and how to get to the right page there. If somebody else looks after your website, fill in their address under *Someone else looks after your domain?* and press *Send the steps*.',
        keywords:
          'dns page find where host registrar godaddy cloudflare loopia one.com web agency help someone',
      },
      sv: {
        question: 'Var hittar jag DNS för min domän?',
        answer:
          'Hos företaget där domänen sköts, ofta det som du köpte den av. När du har lagt till domänen står det under *E-postinställningar* vilket företag det är, om vi känner till det, och hur du hittar rätt sida där. Är det någon annan som sköter din webbplats? Fyll i deras adress under *Är det någon annan som sköter din domän?* och tryck på *Skicka stegen*.',
        keywords: 'dns sida hitta var webbhotell loopia one.com godaddy cloudflare webbyrå hjälp någon annan',
      },
    },
    {
      id: 'domain-not-found',
      leadsTo: ['email/settings'],
      role: 'owner',
      en: {
        question: 'I have added the records. Why is my domain not ready?',
        answer:
          'It can take a few minutes, or up to a day, before they show up. Press *Check* to look again. Each record says how it is doing. With *Name added twice*, your DNS page has put the domain after the name by itself: add the record again with the *Short name*. With *Has another value*, copy the value once more. If it has taken more than three days, press *Remove domain* and add it again.',
        keywords:
          'records not found waiting missing wrong value slow how long pending verify domain dns failed',
      },
      sv: {
        question: 'Jag har lagt in posterna. Varför är domänen inte klar?',
        answer:
          'Det kan ta några minuter, ibland upp till ett dygn, innan de syns. Tryck på *Kontrollera* för att titta igen. Vid varje post står hur det går. Står det *Namnet blev dubbelt* har DNS-sidan själv lagt till domänen efter namnet: lägg till posten igen med det som står under *Kort namn*. Står det *Har ett annat värde* kopierar du värdet en gång till. Har det tagit mer än tre dagar trycker du på *Ta bort domänen* och lägger till den igen.',
        keywords:
          'poster hittas inte väntar saknas fel värde långsamt hur länge verifiera domän dns misslyckades',
      },
    },
    {
      id: 'domain-stopped',
      leadsTo: ['email/settings'],
      role: 'owner',
      en: {
        question: 'My domain has stopped working. Do my emails still go out?',
        answer:
          'Yes, from your Brindlemark address until the domain works again, and replies still reach you. Usually somebody has removed the records, for example when the website moved. Open *Email settings*, put back the records that are marked and press *Check*.',
        keywords: 'domain broken not working stopped moved website records removed',
      },
      sv: {
        question: 'Min domän har slutat fungera. Skickas mina mejl ändå?',
        answer:
          'Ja, från din Brindlemark-adress tills domänen fungerar igen, och svaren når dig som vanligt. Oftast har någon tagit bort posterna, till exempel när webbplatsen flyttade. Öppna *E-postinställningar*, lägg tillbaka posterna som är markerade och tryck på *Kontrollera*.',
        keywords: 'domän trasig fungerar inte slutat flyttat webbplats poster borttagna',
      },
    },
    {
      id: 'subdomain',
      leadsTo: ['email/settings'],
      role: 'owner',
      en: {
        question: 'Does this change my website or my normal email?',
        answer:
          'No. You only add new records, and those of your website and your inbox stay as they are. Use a subdomain such as `mail.yourbusiness.com`: if somebody marks a newsletter as spam, that does not hurt the emails that you write yourself.',
        keywords: 'subdomain website inbox normal email affected safe spam risk',
      },
      sv: {
        question: 'Påverkar det min webbplats eller min vanliga mejl?',
        answer:
          'Nej. Du lägger bara till nya poster, och de som din webbplats och din inkorg använder får vara som de är. Ta gärna en underdomän, som `mail.dittforetag.se`: om någon markerar ett nyhetsbrev som skräppost drabbar det inte mejlen som du skriver själv.',
        keywords: 'underdomän webbplats inkorg vanliga mejl påverkas säkert skräppost risk',
      },
    },
  ],
}
