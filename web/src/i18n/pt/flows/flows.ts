/*
 * Gives the automation list its Portuguese text: what triggers each automation, whether it is
 * active or paused, its result counts and the warnings before deletion. Trigger lines are built
 * from small pieces, such as a comment with certain words and the posts it applies to, which is
 * why some strings start in lower case. The keys share the 'flows.' prefix with the template table
 * but do not overlap with it.
 */
import type { flows as flowsEn } from '../../en/flows/flows.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Singular and plural are separate keys: with 1 in {n} the live-post warning needs the key ending
 * in 1, "1 post publicado leva", and with 4 the other, "4 posts publicados levam". The live and
 * waiting warnings describe different effects, since commenters on published posts stop getting
 * replies, while unpublished posts need another automation chosen. The percent sign is already in
 * the click-rate text, so {pct} takes a bare number: 25 gives "25% clicaram". {unique} counts
 * people and {total} counts opens, so 3 people opening 5 times reads "Pessoas: 3, vezes: 5".
 */
export const flows: LanguagePackTexts<typeof flowsEn> = {
  'flows.activate': 'Ativar',
  'flows.chat.text': 'A saudação, os iniciadores de conversa, o menu e a resposta padrão de cada conta.',
  'flows.chat.title': 'No chat',
  'flows.delete': 'Excluir automação',
  'flows.editTitle': 'Editar automação',
  'flows.empty': 'Nenhuma automação ainda',
  'flows.emptyText':
    'Alguém comenta "preço" no seu post e segundos depois está com a tabela de preços no direct. Você deixa tudo pronto em poucos minutos.',
  'flows.list.anyWord': 'qualquer palavra',
  'flows.list.bound': 'Posts vinculados: {n}',
  'flows.list.clicks': 'Abriram o link',
  'flows.list.clicksTotal': 'Pessoas: {unique}, vezes: {total}',
  'flows.list.completed': 'Receberam tudo',
  'flows.list.ctr': '{pct}% clicaram',
  'flows.list.defaultReplies': 'Respostas enviadas',
  'flows.list.defaultReply': 'Quando nada mais responde',
  'flows.list.deleteConfirm':
    'Excluir "{name}"? A automação para de responder na hora, e os números dela somem junto.',
  'flows.list.deleteLive':
    '{n} posts publicados levam as pessoas até ela. Quem comentar lá não recebe mais resposta.',
  'flows.list.deleteLive1':
    '{n} post publicado leva as pessoas até ela. Quem comentar lá não recebe mais resposta.',
  'flows.list.deleteWaiting':
    '{n} posts que ainda não saíram contam com ela. Depois, escolha outra automação para eles.',
  'flows.list.deleteWaiting1':
    '{n} post que ainda não saiu conta com ela. Depois, escolha outra automação para ele.',
  'flows.list.emails': 'Endereços de e-mail',
  'flows.list.entered': 'Começaram',
  'flows.list.failed': 'Não enviadas',
  'flows.list.hours': 'das {from} às {to}',
  'flows.list.linkAndQr': 'Link e QR code',
  'flows.list.mentions': 'Menções',
  'flows.list.onAny': 'em todos os posts',
  'flows.list.onBound': 'nos posts que você vincular',
  'flows.list.onDm': 'Mensagem com {words}',
  'flows.list.onMention': 'Menção em um story',
  'flows.list.onNext': 'no seu próximo post',
  'flows.list.onOnePost': 'em 1 post',
  'flows.list.onPost': 'em {n} posts',
  'flows.list.onRef': 'Chat aberto pelo link {code}',
  'flows.list.onStory': 'Resposta a um story com {words}',
  'flows.list.onStoryAny': 'Qualquer resposta a um story',
  'flows.list.pinned': 'No post',
  'flows.list.refClicks': 'Vieram pelo link',
  'flows.list.retrying': 'Em nova tentativa',
  'flows.list.storyReplies': 'Respostas a stories',
  'flows.newFlow': 'Nova automação',
  'flows.newTitle': 'Nova automação',
  'flows.off': 'Pausada',
  'flows.on': 'Ativa',
  'flows.onComment': 'Comentário com {words}',
  'flows.pause': 'Pausar',
  'flows.subtitle': 'As pessoas recebem resposta em segundos, mesmo quando você não pode atender.',
  'flows.title': 'Automação',
}
