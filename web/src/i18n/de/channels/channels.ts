/*
 * Provides the German texts for connecting, checking and renewing social media accounts.
 * Connecting can lead to a selection step, where only the ticked accounts join the workspace named
 * by {ws}. After that, an account shows a status, and error texts explain per platform why access
 * was lost and what to do. Platform hints set expectations before signing in, such as which
 * account will receive the posts or why videos stay private for now. Pinterest has its own group
 * because each pin needs a board, either chosen in the post or taken from the default.
 */
import type { channels as channelsEn } from '../../en/channels/channels.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Many messages tell the reader to tap "Neu verbinden", which is the text of 'channels.reconnect',
 * so renaming that button means changing them all. The Pinterest text for an account without
 * boards quotes two further buttons in the same way. The personal profile text names {name} twice,
 * and both places need the value. It also warns that another person signing in adds a new channel
 * and leaves the old one to expire, which is the reason it asks for that one person. The two
 * YouTube removal texts differ in outcome: only one says that stored channel data was deleted, so
 * they are not interchangeable.
 */
export const channels: LanguagePackTexts<typeof channelsEn> = {
  'channels.alreadyConnected': 'schon verbunden',
  'channels.chatMenu': 'Chat-Menü',
  'channels.connect': 'Verbinden',
  'channels.count': '{n} verbunden',
  'channels.disconnect': 'Trennen',
  'channels.disconnectConfirm':
    '{name} trennen? Geplante Beiträge für diesen Kanal schlagen fehl, bis er neu verbunden ist.',
  'channels.emptyText': 'Verbinde Instagram, Facebook, Threads oder LinkedIn, um Beiträge zu planen.',
  'channels.emptyTextYoutube':
    'Verbinde Instagram, Facebook, Threads, LinkedIn oder YouTube, um Beiträge zu planen.',
  'channels.emptyTitle': 'Noch keine Konten verbunden',
  'channels.err.pagePermission':
    'Brindlemark hat keinen vollen Zugriff auf diese Seite bekommen. Tippe auf Neu verbinden und gib im Facebook-Fenster alle deine Seiten frei.',
  'channels.err.pinterestAccess':
    'Pinterest akzeptiert unseren Zugriff auf dieses Konto nicht mehr. Tippe auf Neu verbinden und melde dich erneut an.',
  'channels.err.revoked':
    'Facebook hat den Zugriff entfernt, zum Beispiel nach einem Passwortwechsel. Tippe auf Neu verbinden.',
  'channels.err.tiktokAccess':
    'TikTok akzeptiert unseren Zugriff auf dieses Konto nicht mehr. Tippe auf Neu verbinden und melde dich erneut an.',
  'channels.err.tiktokPermission':
    'TikTok hat Brindlemark nicht erlaubt, auf diesem Konto zu posten. Tippe auf Neu verbinden und erlaube alle Berechtigungen.',
  'channels.err.tokenExpired':
    'Facebook akzeptiert unseren Zugriff auf dieses Konto nicht mehr. Tippe auf Neu verbinden und melde dich erneut an.',
  'channels.err.xAccess':
    'X akzeptiert unseren Zugriff auf dieses Konto nicht mehr. Tippe auf Neu verbinden und melde dich erneut an.',
  'channels.err.youtubeAccessRemoved':
    'Der Zugriff wurde in deinem Google-Konto entfernt. Tippe auf Neu verbinden, um auf diesem Kanal wieder zu veröffentlichen.',
  'channels.err.youtubeRevoked':
    'Der Zugriff wurde in deinem Google-Konto entfernt. Brindlemark hat deshalb gelöscht, was es über diesen Kanal gespeichert hatte. Tippe auf Neu verbinden, um dort wieder zu veröffentlichen.',
  'channels.expiringSoon':
    'Tippe bis zu diesem Datum auf Neu verbinden. Sonst gehen auf diesem Konto keine Beiträge mehr raus, bis du es tust.',
  'channels.iglogin': 'Nur Instagram',
  'channels.igloginHint':
    'Für ein Instagram-Konto ohne Facebook-Seite. Du meldest dich bei Instagram an, und Brindlemark bekommt nur dieses eine Konto.',
  'channels.inboxOff':
    'Nachrichten und Kommentare von diesem Konto kommen nicht bei Brindlemark an. Im Posteingang ist es deshalb still, und Automatisierungen starten nicht. Tippe auf Neu verbinden, dann geht es wieder.',
  'channels.linkedin': 'LinkedIn-Profil',
  'channels.linkedinHint':
    'Beiträge erscheinen auf deinem eigenen LinkedIn-Profil. LinkedIn möchte, dass du dich alle 60 Tage neu anmeldest. Das Datum steht beim Konto. Unternehmensseiten kommen später.',
  'channels.meta': 'Instagram + Facebook',
  'channels.metaAllPagesHint':
    'Wähle im Facebook-Fenster „alle aktuellen und zukünftigen Seiten“ (oder hake jede Seite und jedes Instagram-Konto an, das du betreust). Facebook ersetzt jedes Mal deine frühere Auswahl. Wählst du nur eine Seite, werden die anderen in deinen übrigen Arbeitsbereichen getrennt. Welche Konten zu diesem Arbeitsbereich gehören, bestimmst du im nächsten Schritt.',
  'channels.notConnected': 'Nicht verbunden',
  'channels.ownProfile':
    'Das ist das persönliche Profil von {name}, deshalb kann es nur {name} erneuern. Wenn jemand anderes auf Neu verbinden tippt und sich anmeldet, kommt dessen eigenes Profil als neuer Kanal dazu, und dieses hier läuft trotzdem ab.',
  'channels.phase': 'Kommt in Phase {n}',
  'channels.pickConfirm': '{n} ausgewählte hinzufügen',
  'channels.pickText':
    'Nur die angehakten Konten kommen zu {ws}. Nimm das Häkchen überall weg, wo etwas zu einer anderen Marke gehört.',
  'channels.pinterest.boardName': 'Name der Pinnwand',
  'channels.pinterest.boardNamePlaceholder': 'Sommerrezepte',
  'channels.pinterest.createBoard': 'Pinnwand erstellen',
  'channels.pinterest.defaultBoard': 'Standard-Pinnwand',
  'channels.pinterest.needsReconnect': 'Verbinde Pinterest neu, damit Brindlemark Pinnwände erstellen darf.',
  'channels.pinterest.newBoard': 'Neue Pinnwand',
  'channels.pinterest.newBoardHint':
    'Brindlemark erstellt auf deinem Pinterest-Konto eine öffentliche Pinnwand. Alle auf Pinterest können sie sehen.',
  'channels.pinterest.noBoards':
    'Dieses Konto hat noch keine Pinnwand, deshalb kann nichts gepinnt werden. Tippe auf Neue Pinnwand, oder erstelle eine auf Pinterest und tippe auf Pinnwände aktualisieren.',
  'channels.pinterest.pickBoard': 'Pinnwand wählen',
  'channels.pinterest.refreshBoards': 'Pinnwände aktualisieren',
  'channels.pinterestHint':
    'Pins landen auf einer Pinnwand des Pinterest-Kontos, mit dem du dich anmeldest. Wähle die Pinnwand in jedem Beitrag. Wählst du keine, kommt der Pin auf die Standard-Pinnwand, die du hier festlegst.',
  'channels.publishOff':
    'Brindlemark kann hier nicht posten, weil beim Verbinden das Häkchen fürs Posten gefehlt hat. Tippe auf Neu verbinden und lass alle Häkchen gesetzt.',
  'channels.reconnect': 'Neu verbinden',
  'channels.reconnectBy': 'Neu verbinden bis {date}',
  'channels.status.active': 'Aktiv',
  'channels.status.error': 'Fehler',
  'channels.status.expired': 'Neu verbinden nötig',
  'channels.status.revoked': 'Zugriff widerrufen',
  'channels.subtitle': 'Verbinde die Konten, auf denen Brindlemark veröffentlichen soll.',
  'channels.testing': 'Im Test',
  'channels.testingHint': 'Nur für Tester offen. Andere Arbeitsbereiche sehen, dass es noch kommt.',
  'channels.tiktokHint':
    'Videos erscheinen auf dem TikTok-Konto, mit dem du dich anmeldest. Wer ein Video sehen kann, wählst du beim Schreiben des Beitrags. TikTok hat Brindlemark noch nicht fertig geprüft. Bis dahin muss das Konto auf privat stehen, und jedes Video wird als Nur ich gepostet.',
  'channels.title': 'Kanäle',
  'channels.tokenRanOut':
    'Die Verbindung ist abgelaufen. Tippe auf Neu verbinden, um hier wieder zu posten. Tippe danach bei Beiträgen, die nicht rausgegangen sind, auf Erneut versuchen.',
  'channels.youtubeHint':
    'Videos erscheinen auf dem YouTube-Kanal, den du bei der Anmeldung mit Google wählst. Jeder Beitrag braucht ein Video, und die erste Zeile wird zum Titel. Google hat Brindlemark noch nicht fertig geprüft. Deshalb kommt beim Verbinden eine Warnung, und alle Videos bleiben bis dahin privat.',
}
