/*
 * Gives the channels page its Portuguese text: connection states, per-platform hints, reasons why
 * access failed, and the Pinterest board controls. The failure texts share one pattern, stating
 * what happened and then sending the user to the reconnect button. Other tables in this folder use
 * the same 'channels.' prefix with a further segment, 'channels.alert.' for warnings and
 * 'channels.profile.' for chat settings, so a new key here should stay clear of those two groups.
 * Strings carry their variables in braces and are not filled in here.
 */
import type { channels as channelsEn } from '../../en/channels/channels.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Several sentences quote button labels from this same table: "Reconectar" in the error texts,
 * "Nova pasta" and "Atualizar pastas" in the no-boards text. Rename a label and those sentences
 * must change too, or they point to a button the user cannot find. The expiring-soon text says
 * "essa data" without containing a date, so it makes sense only beside one, such as the "Reconecte
 * até {date}" line. Counts agree with the feminine "contas": 3 in {n} gives "3 conectadas" and
 * "Adicionar 3 selecionadas". The 60 days, and the notes on pending TikTok and Google reviews, are
 * fixed wording that follows no setting.
 */
export const channels: LanguagePackTexts<typeof channelsEn> = {
  'channels.alreadyConnected': 'já conectada',
  'channels.chatMenu': 'Menu do chat',
  'channels.connect': 'Conectar',
  'channels.count': '{n} conectadas',
  'channels.disconnect': 'Desconectar',
  'channels.disconnectConfirm':
    'Desconectar {name}? Os posts agendados para este canal vão falhar até ele ser reconectado.',
  'channels.emptyText': 'Conecte o Instagram, o Facebook, o Threads ou o LinkedIn para começar a agendar.',
  'channels.emptyTextYoutube':
    'Conecte o Instagram, o Facebook, o Threads, o LinkedIn ou o YouTube para começar a agendar.',
  'channels.emptyTitle': 'Nenhuma conta conectada ainda',
  'channels.err.pagePermission':
    'O Brindlemark não recebeu acesso completo a esta Página. Toque em Reconectar e, na janela do Facebook, autorize todas as suas Páginas.',
  'channels.err.pinterestAccess':
    'O Pinterest não aceita mais nosso acesso a esta conta. Toque em Reconectar e entre de novo.',
  'channels.err.revoked':
    'O acesso foi removido no Facebook, por exemplo depois de uma troca de senha. Toque em Reconectar.',
  'channels.err.tiktokAccess':
    'O TikTok não aceita mais nosso acesso a esta conta. Toque em Reconectar e entre de novo.',
  'channels.err.tiktokPermission':
    'O TikTok não deu ao Brindlemark permissão para publicar nesta conta. Toque em Reconectar e aceite todas as permissões.',
  'channels.err.tokenExpired':
    'O Facebook não aceita mais nosso acesso a esta conta. Toque em Reconectar e entre de novo.',
  'channels.err.xAccess':
    'O X não aceita mais nosso acesso a esta conta. Toque em Reconectar e entre de novo.',
  'channels.err.youtubeAccessRemoved':
    'O acesso foi removido na sua Conta do Google. Toque em Reconectar para publicar neste canal de novo.',
  'channels.err.youtubeRevoked':
    'O acesso foi removido na sua Conta do Google, por isso o Brindlemark apagou o que guardava sobre este canal. Toque em Reconectar para publicar nele de novo.',
  'channels.expiringSoon':
    'Toque em Reconectar até essa data. Senão, os posts para esta conta param até você reconectar.',
  'channels.iglogin': 'Só Instagram',
  'channels.igloginHint':
    'Para uma conta do Instagram sem Página do Facebook. Você entra pelo Instagram, e o Brindlemark recebe só essa conta.',
  'channels.inboxOff':
    'As mensagens e os comentários desta conta não estão chegando ao Brindlemark, por isso a caixa de entrada e as automações ficam paradas. Toque em Reconectar para resolver.',
  'channels.linkedin': 'Perfil do LinkedIn',
  'channels.linkedinHint':
    'Os posts saem no seu próprio perfil do LinkedIn. O LinkedIn pede um novo login a cada 60 dias; a data aparece embaixo da conta. As páginas de empresa vêm depois.',
  'channels.meta': 'Instagram + Facebook',
  'channels.metaAllPagesHint':
    'Na janela do Facebook, escolha "todas as Páginas atuais e futuras" (ou marque cada Página e conta do Instagram que você gerencia). O Facebook sempre troca sua escolha anterior pela nova. Se você marcar uma só Página, as outras se desconectam dos seus outros espaços de trabalho. No próximo passo você escolhe quais contas ficam neste espaço de trabalho.',
  'channels.notConnected': 'Não conectado',
  'channels.ownProfile':
    'Este é o perfil pessoal de {name}, então só {name} pode renovar o acesso. Se outra pessoa tocar em Reconectar e entrar, o perfil dela vira um canal novo, e este aqui vence do mesmo jeito.',
  'channels.phase': 'Chega na fase {n}',
  'channels.pickConfirm': 'Adicionar {n} selecionadas',
  'channels.pickText': 'Só as contas que você marcar entram em {ws}. Desmarque o que for de outra marca.',
  'channels.pinterest.boardName': 'Nome da pasta',
  'channels.pinterest.boardNamePlaceholder': 'Receitas de verão',
  'channels.pinterest.createBoard': 'Criar pasta',
  'channels.pinterest.defaultBoard': 'Pasta padrão',
  'channels.pinterest.needsReconnect': 'Reconecte o Pinterest para o Brindlemark poder criar pastas.',
  'channels.pinterest.newBoard': 'Nova pasta',
  'channels.pinterest.newBoardHint':
    'O Brindlemark cria uma pasta pública na sua conta do Pinterest. Todo mundo no Pinterest pode ver.',
  'channels.pinterest.noBoards':
    'Esta conta ainda não tem pastas, então não dá para salvar nenhum pin. Toque em Nova pasta, ou crie uma pasta no Pinterest e toque em Atualizar pastas.',
  'channels.pinterest.pickBoard': 'Escolha uma pasta',
  'channels.pinterest.refreshBoards': 'Atualizar pastas',
  'channels.pinterestHint':
    'Os pins vão para uma pasta da conta do Pinterest com a qual você entra. Escolha a pasta em cada post. Se não escolher, o pin vai para a pasta padrão que você define aqui.',
  'channels.publishOff':
    'O Brindlemark não consegue publicar aqui, porque a caixa de publicação não foi marcada quando esta conta foi conectada. Toque em Reconectar e deixe todas as caixas marcadas.',
  'channels.reconnect': 'Reconectar',
  'channels.reconnectBy': 'Reconecte até {date}',
  'channels.status.active': 'Ativo',
  'channels.status.error': 'Erro',
  'channels.status.expired': 'Precisa reconectar',
  'channels.status.revoked': 'Revogado',
  'channels.subtitle': 'Conecte as contas em que o Brindlemark deve publicar.',
  'channels.testing': 'Em teste',
  'channels.testingHint':
    'Aberto só para quem está testando. Os outros espaços de trabalho veem que está chegando.',
  'channels.tiktokHint':
    'Os vídeos vão para a conta do TikTok com a qual você entra. Você escolhe quem pode ver cada um ao escrever o post. O TikTok ainda não terminou de avaliar o Brindlemark. Até lá, a conta precisa estar privada, e todo vídeo sai como Somente eu.',
  'channels.title': 'Canais',
  'channels.tokenRanOut':
    'A conexão venceu. Toque em Reconectar para publicar aqui de novo e depois em Tentar de novo nos posts que não saíram.',
  'channels.youtubeHint':
    'Os vídeos vão para o canal do YouTube que você escolhe ao entrar com o Google. Cada post precisa de um vídeo, e a primeira linha vira o título. O Google ainda não terminou de avaliar o Brindlemark. Por isso mostra um aviso quando você conecta, e todo vídeo fica privado até a avaliação terminar.',
}
