import { chinaTableOf } from './chinaTableOf';
import { pt } from './pt';
import type { Translation } from './translation';

const wording: Translation = {
  'common.error.noContentAvailable': 'Conteúdo indisponível',

  'exitAppDialog.btnCancel': 'Cancelar',

  'news.title': 'Informações',
  'news.topNewsTitle': 'Principais informações',

  'mainMenu.news': 'Informações',
  'mainMenu.alertFeed': 'Feed de alertas',

  'bottomNavigationMenu.news': 'Informações',
  'bottomNavigationMenu.alertFeed': 'Feed de alertas',

  'profileAndSettings.inAppPushMessagesSeparator': 'Notificações móveis de alertas',
  'profileAndSettings.inAppPushMessagesLabel': 'Exibir no aplicativo',

  'support.northAmerica': 'América do Norte',
  'support.asia': 'Ásia',

  'share.info':
    'Para continuar lendo, assine o Halvorn Tavrin Connect. Envie um e-mail para {{email}}.',

  'newsDetails.relatedNews.title': 'Informações relacionadas',

  'watchlist.search.selectedCount': '{{selectedCount}} de {{totalCount}} selecionado(s)',
  'watchlist.options.itemOptions': 'Opções de visualização',

  'swipeRowButton.remove': 'Excluir',
  'swipeRowButton.removeLong': 'Excluir do gráfico',

  'search.tabTitles.search/news': 'Informações',

  'topicPage.tabLabels.topicPage/chart': 'Gráfico',
  'topicPage.tabLabels.topicPage/commentary': 'Comentários',
  'topicPage.tabLabels.topicPage/news': 'Informações',
  'topicPage.menuOptions.selectSymbols': 'Selecione os símbolos do gráfico',
  'topicPage.summary.newsTitle': 'Informações relacionadas',

  'alerts.created': ' foi criado',
  'alerts.tabLabels.alerts/news': 'Informações',
  'alerts.digests.newsCount': 'Informações',
  'alerts.empty.messageNews': 'Comece criando um alerta em Informações',

  'alertsNews.frequency': 'Periodicidade',
  'alertsNews.noAlertMessage': 'Alerta indisponível',

  'alertFeed.title': 'Feed de alertas',
  'alertFeed.tabLabels.alertFeed/news': 'Informações',

  'favorites.manage': 'Gerenciar',
  'favorites.empty': 'Ainda não há favoritos',
};

/** Portuguese for users in China, to whom the news are "Informações". */
export const ptZh = { ...chinaTableOf(pt), ...wording };
