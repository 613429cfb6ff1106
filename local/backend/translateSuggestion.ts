/**
 * The backend understands only English and Swedish. So it replaces the questions and commands that the client suggests
 * in other languages by an English text. That need not be a translation, if the same help text answers both.
 */
const SUGGESTIONS: Record<string, string[]> = {
  'How do I change my password?': [
    'Wie ändere ich mein Passwort?',
    'Comment changer mon mot de passe ?',
    '¿Cómo cambio mi contraseña?',
    'Como troco minha senha?',
  ],
  'Which emails do I get, and how do I stop them?': [
    'Welche E-Mails bekomme ich, und wie bestelle ich sie ab?',
    'Quels e-mails est-ce que je reçois, et comment les arrêter ?',
    '¿Qué correos recibo y cómo los desactivo?',
    'Quais e-mails eu recebo e como paro de receber?',
  ],
  'What happens when I delete my account?': [
    'Was passiert, wenn ich mein Konto lösche?',
    'Que se passe-t-il quand je supprime mon compte ?',
    '¿Qué pasa si elimino mi cuenta?',
    'O que acontece quando excluo minha conta?',
  ],
  'Where do these numbers come from?': [
    'Woher kommen diese Zahlen?',
    'D’où viennent ces chiffres ?',
    '¿De dónde salen estos números?',
    'De onde vêm estes números?',
  ],
  'When is the best time to post?': [
    'Wann ist die beste Zeit zum Posten?',
    'Quel est le meilleur moment pour publier ?',
    '¿Cuál es la mejor hora para publicar?',
    'Qual é o melhor horário para postar?',
  ],
  'How do I get a monthly report?': [
    'Wie bekomme ich einen Monatsbericht?',
    'Comment recevoir un rapport mensuel ?',
    '¿Cómo consigo un informe mensual?',
    'Como recebo um relatório mensal?',
  ],
  'How do I move a post to another day?': [
    'Wie verschiebe ich einen Beitrag auf einen anderen Tag?',
    'Comment déplacer une publication à un autre jour ?',
    '¿Cómo muevo una publicación a otro día?',
    'Como passo um post para outro dia?',
  ],
  'How do I plan a whole week at once?': [
    'Was macht Nächste Woche planen?',
    'Comment planifier toute une semaine d’un coup ?',
    '¿Cómo funciona Planificar la próxima semana?',
    'O que faz Planejar a próxima semana?',
  ],
  'How do I let a client approve posts?': [
    'Wie lasse ich einen Kunden Beiträge freigeben?',
    'Comment faire valider les publications par un client ?',
    '¿Cómo hago para que un cliente apruebe las publicaciones?',
    'Como deixo um cliente aprovar os posts?',
  ],
  'Why do I have to reconnect an account?': [
    'Warum steht bei einem Kanal Neu verbinden nötig?',
    'Pourquoi un canal indique-t-il Reconnexion requise ?',
    '¿Qué significa Hay que volver a conectar?',
    'Por que um canal diz Precisa reconectar?',
  ],
  'How do I connect Instagram?': [
    'Wie verbinde ich Instagram?',
    'Comment connecter Instagram ?',
    '¿Cómo conecto Instagram?',
    'Como conecto o Instagram?',
  ],
  'How do I get the link and QR code for my messages?': [
    'Wo finde ich den Link und den QR-Code zu meinem Chat?',
    'Comment obtenir le lien et le QR code vers mes messages ?',
    '¿Cómo consigo el enlace y el código QR de mis mensajes?',
    'Como consigo o link e o QR code das minhas mensagens?',
  ],
  'Can Brindlemark write the post for me?': [
    'Wie funktioniert Entwurf generieren?',
    'Brindlemark peut-il rédiger la publication pour moi ?',
    '¿Qué hace Generar borrador?',
    'Como funciona Gerar rascunho?',
  ],
  'How do I write a different text for one channel?': [
    'Wie schreibe ich für einen Kanal einen anderen Text?',
    'Comment écrire un texte différent pour un canal ?',
    '¿Cómo escribo un texto distinto para un canal?',
    'Como escrevo um texto diferente para um canal?',
  ],
  'How do I schedule a post?': [
    'Wie plane ich einen Beitrag?',
    'Comment programmer une publication ?',
    '¿Cómo programo una publicación?',
    'Como agendo um post?',
  ],
  'How do I import my contacts?': [
    'Wie importiere ich meine Kontakte?',
    'Comment importer mes contacts ?',
    '¿Cómo importo mis contactos?',
    'Como importo meus contatos?',
  ],
  'How do I save a group of contacts?': [
    'Wie speichere ich eine Gruppe von Kontakten als Segment?',
    'Comment enregistrer un segment de contacts ?',
    '¿Cómo guardo un segmento de contactos?',
    'Como salvo um segmento de contatos?',
  ],
  'Who may I send emails to?': [
    'Wem darf ich E-Mails schicken?',
    'À qui ai-je le droit d’envoyer des e-mails ?',
    '¿A quién puedo enviar correos?',
    'Para quem posso enviar e-mails?',
  ],
  'How do I answer a comment with a message?': [
    'Wie antworte ich auf einen Kommentar mit einer DM?',
    'Comment répondre à un commentaire par un message privé ?',
    '¿Cómo respondo a un comentario con un mensaje?',
    'Como respondo um comentário com um direct?',
  ],
  'Why did somebody get no answer?': [
    'Warum hat jemand keine Antwort bekommen?',
    'Pourquoi quelqu’un n’a-t-il pas reçu de réponse ?',
    '¿Por qué alguien no ha recibido respuesta?',
    'Por que alguém ficou sem resposta?',
  ],
  'What if somebody wants no automatic messages?': [
    'Wie funktioniert die Abmeldung von Automatisierungen?',
    'Como funciona o opt-out das automações?',
  ],
  'Why can I not answer a message any more?': [
    'Warum kann ich auf eine Nachricht nicht mehr antworten?',
    'Pourquoi ne puis-je plus répondre à un message ?',
    '¿Por qué ya no puedo responder a un mensaje?',
    'Por que não posso mais responder uma mensagem?',
  ],
  'How do I hand a conversation to a colleague?': [
    'Wie übergebe ich eine Unterhaltung an eine Kollegin oder einen Kollegen?',
    'Comment confier une conversation à un collègue ?',
    '¿Cómo paso una conversación a un compañero?',
    'Como passo uma conversa para um colega?',
  ],
  'How do I save an answer that I use often?': [
    'Wie speichere ich eine Antwort, die ich oft brauche?',
    'Comment enregistrer une réponse que j’utilise souvent ?',
    '¿Cómo guardo una respuesta que uso mucho?',
    'Como salvo uma resposta que uso muito?',
  ],
  'Which pictures and videos can I upload?': [
    'Welche Bilder und Videos kann ich hochladen?',
    'Quelles images et vidéos puis-je importer ?',
    '¿Qué fotos y vídeos puedo subir?',
    'Quais fotos e vídeos posso enviar?',
  ],
  'How do I put text on a picture?': [
    'Wie setze ich Text auf ein Bild?',
    'Comment ajouter du texte sur une image ?',
    '¿Cómo pongo texto en una foto?',
    'Como coloco texto em uma foto?',
  ],
  'How do I make a carousel?': [
    'Wie mache ich ein Karussell?',
    'Comment créer un carrousel ?',
    '¿Cómo hago un carrusel?',
    'Como faço um carrossel?',
  ],
  'Why was my post not published?': [
    'Warum wurde mein Beitrag nicht veröffentlicht?',
    'Pourquoi ma publication n’est-elle pas partie ?',
    '¿Por qué no ha salido mi publicación?',
    'Por que meu post não foi publicado?',
  ],
  'How do I send a failed post again?': [
    'Wie schicke ich einen fehlgeschlagenen Beitrag noch einmal los?',
    'Comment renvoyer une publication en échec ?',
    '¿Cómo reintento una publicación fallida?',
    'Como publico de novo um post com falha?',
  ],
  'How do I reuse my best posts?': [
    'Wie nutze ich meine besten Beiträge noch einmal?',
    'Comment réutiliser mes meilleures publications ?',
    '¿Cómo reutilizo mis mejores publicaciones?',
    'Como reaproveito meus melhores posts?',
  ],
  'How do I invite a colleague?': [
    'Wie lade ich eine Kollegin oder einen Kollegen ein?',
    'Comment inviter un collègue ?',
    '¿Cómo invito a un compañero?',
    'Como convido um colega?',
  ],
  'What may an editor and a viewer do?': [
    'Was dürfen Bearbeiter und Betrachter?',
    'Que peuvent faire un éditeur et un lecteur ?',
    '¿Qué pueden hacer un editor y un lector?',
    'O que um editor e um leitor podem fazer?',
  ],
  'How do I connect my booking system?': [
    'Wie verbinde ich mein Buchungssystem?',
    'Comment connecter mon système de réservation ?',
    '¿Cómo conecto mi sistema de reservas?',
    'Como conecto meu sistema de agendamento?',
  ],
  'Where do I write down ideas for later?': [
    'Wie wird aus einer Idee ein Beitrag?',
    'Wer sieht die Ideen, die ich speichere?',
    'Wie komme ich auf neue Ideen für Beiträge?',
    'Que puis-je noter dans mes idées ?',
    'Comment transformer une idée en publication ?',
    'Où retrouver les idées que j’ai déjà utilisées ?',
    '¿Cómo convierto una idea en una publicación?',
    '¿Quién más ve mis ideas?',
    '¿Qué pasa cuando marco una idea como usada?',
    'Como transformo uma ideia em post?',
    'Quem mais vê as ideias que eu salvo?',
    'Para onde vão as ideias já usadas?',
  ],
  'Shorter intro': ['Kürzeres Intro', 'Intro plus courte', 'Intro más corta', 'Intro mais curta'],
  'Warmer tone': ['Wärmerer Ton', 'Style plus chaleureux', 'Tono más cercano', 'Tom mais caloroso'],
  'Bigger heading': ['Größere Überschrift', 'Titre plus grand', 'Título más grande', 'Título maior'],
  'Add a button to our website': [
    'Button zu unserer Website hinzufügen',
    'Ajouter un bouton vers notre site web',
    'Añade un botón a nuestra web',
    'Adicione um botão para o nosso site',
  ],
  'Use the photo from my latest post': [
    'Foto aus meinem letzten Beitrag nehmen',
    'Utiliser la photo de ma dernière publication',
    'Usa la foto de mi última publicación',
    'Use a foto do meu último post',
  ],
  'Pill shaped buttons': ['Runde Buttons', 'Boutons très arrondis', 'Botones redondos', 'Botões redondos'],
  'use the latte photo': [
    'nimm das Latte-Foto',
    'avec la photo du latte',
    'usa la foto del latte',
    'use a foto do latte',
  ],
  'How do I pause an auto-reply?': [
    'Comment mettre une automatisation en pause ?',
    '¿Cómo pongo en pausa una automatización?',
  ],
}

/**
 * SUGGESTIONS is ordered by the English text, so it is turned round once, when the module loads:
 * each suggestion becomes a key that leads to its English text. Several keys may share one:
 * "Kürzeres Intro" and "Intro plus courte" both lead to "Shorter intro". The same suggestion under
 * two English texts would keep the last, because a later entry replaces an earlier one in a Map.
 * Only the case is evened out here, so the table must be written with single plain spaces and none
 * at the ends, or the lookup would miss the entry.
 */
const ENGLISH_TEXTS = new Map(
  Object.entries(SUGGESTIONS).flatMap(([english, others]) =>
    others.map((other) => [other.toLowerCase(), english] as const),
  ),
)

/**
 * Matches the whole text, never a part of it. "  kürzeres   INTRO " is trimmed, joined by single
 * spaces and put in lower case, and so gives "Shorter intro". The pattern also covers no-break
 * spaces, such as French may have before a question mark. Punctuation still counts: without its
 * question mark a question isn't found. What isn't found comes back exactly as it was, with its
 * own spaces and capitals, so English, Swedish and free text pass through. A suggestion reworded
 * in the client needs the same change in the table, or it passes through untranslated.
 */
export const translateSuggestion = (text: string): string =>
  ENGLISH_TEXTS.get(text.trim().replace(/\s+/g, ' ').toLowerCase()) ?? text
