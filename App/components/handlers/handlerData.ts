import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {SHEETS} from 'App/components/sheets/sheets';
import {openCollection} from 'App/components/wish/openCollection';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {type Fields, toRecord, toText} from 'App/helpers/server/coerce';
import {pluralize} from 'App/helpers/text/plurals';
import {warnOnce} from 'App/helpers/warnOnce';
import {copyText} from 'App/platform/clipboard';
import {openAppSettings, openOutside, openPhoneApp} from 'App/platform/openOutside';
import {shareMessage} from 'App/platform/shareModal';
import {blockActions} from 'App/store/block';
import {catalogActions} from 'App/store/catalog';
import {claimActions} from 'App/store/claim';
import {refundFormActions} from 'App/store/order/refundForm';
import {
  type CustomRequest,
  selectIsOffline,
  showOffline,
  stuffActions,
  type ToastType,
} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {pick} from 'es-toolkit/object/pick';
import {createClaimOpener} from './createClaimOpener';
import {downloadFile} from './downloadFile';
import {type Handler, type HandlerStore, handler, readProps} from './handlerProps';
import {openComparison} from './openComparison';
import {orderHandlers} from './orderHandlers';

/**
 * Sends a request for a server-driven button. Ignores further presses until the response arrives.
 * Offline, shows a message at once. The request is dispatched anyway, so that its failure actions
 * run.
 */
const sendRequest = (
  {dispatch, getState}: HandlerStore,
  {uri, params, store, callback}: CustomRequest,
) => {
  const state = getState();
  const fetchingName = JSON.stringify([uri, params, store]);
  if (state.stuff.customRequestFetching[fetchingName]) {
    return;
  }
  if (selectIsOffline(state)) {
    dispatch(showOffline());
  }
  dispatch(stuffActions.customRequest(uri, params, {...store, fetchingName}, callback));
};

const NOT_DELETED = [
  {
    action: stuffActions.showToastMessage.type,
    params: {toastType: 'error', text: 'Не удалось удалить. Попробуйте ещё раз'},
  },
];

/**
 * All handlers, with their props and their code. Server-driven blocks and the app run them by name.
 */
export const handlerData = {
  ...orderHandlers,

  customRequest: handler(
    {uri: 'text', params: 'record?', store: 'record?', callback: 'record?'},
    ({uri, params, store: target, callback}, store) =>
      sendRequest(store, {uri, params, store: target, callback}),
  ),

  navigate: handler(
    {
      navigateTo: 'text?',
      navigateParams: 'record?',
      callback: 'record?',
      navigateToBackScreen: 'flag?',
    },
    (props, {dispatch}) => dispatch(stuffActions.navigateAction(props)),
  ),

  setState: handler({state: 'record?'}, ({state = {}}, {dispatch}) =>
    dispatch(stuffActions.setNavigateParams(state)),
  ),

  clipboard: handler(
    {content: 'text?', toastParams: 'record?'},
    async ({content, toastParams}, {dispatch}, given) => {
      const message = toText(toastParams?.message);
      // An empty `content` copies nothing, but the message still appears.
      const canShowMessage = 'content' in given && (!content || (await copyText(content)));
      if (canShowMessage && message) {
        dispatch(stuffActions.showSnackbar({message, icon: 'Copy', iconParams: {isBig: true}}));
      }
    },
  ),

  link: handler({value: 'text'}, ({value}) => openOutside(toAbsoluteLink(value))),
  phone: handler({value: 'text'}, ({value}) => openPhoneApp(value)),
  email: handler({value: 'text'}, ({value}) => openOutside(`mailto:${value}`)),
  download: handler(
    {value: 'text', filename: 'text?', type: 'text?', withToast: 'flag?', callback: 'call?'},
    downloadFile,
  ),
  shareLink: handler({label: 'text?', uri: 'text'}, ({label = '', uri}) =>
    shareMessage(`${label}  ${AppConfig.baseUrl}${uri}`),
  ),

  modal: handler(
    {type: 'text', params: 'record?', indexItem: 'number?', listKey: 'text?', edition: 'number?'},
    ({type, params, ...row}, {dispatch}) => {
      if (!Object.hasOwn(SHEETS, type)) {
        warnOnce(`No sheet is named "${type}"`);
        return;
      }
      dispatch(stuffActions.showSwipeModal(type as 'Block', {...params, ...row}));
      const number = toText(params?.itemSid);
      if (type === 'Wholesale' && number && params?.route) {
        IvuAnalytics.questionMark(number, params.route as ActiveRoute);
      }
    },
  ),
  /** Lets the user choose one of several handlers. */
  modalPicker: handler(
    {actions: 'records', indexItem: 'number?', listKey: 'text?', edition: 'number?'},
    ({actions, ...row}, {dispatch}) =>
      dispatch(
        stuffActions.showSwipeModal('Handlers', {
          actions: actions.map(({label, handler: name, handlerProps}) => ({
            label: toText(label),
            handler: toText(name),
            handlerProps: {...toRecord(handlerProps), ...row},
          })),
        }),
      ),
  ),

  /** Deletes a row of a server-driven list, first on the server and then on screen. */
  blockDelete: handler(
    {
      listKey: 'text',
      indexItem: 'number',
      edition: 'number?',
      uri: 'text',
      params: 'record?',
      callback: 'record?',
    },
    ({listKey: key, indexItem: index, edition, uri, params, callback = {}}, store) => {
      const target = {
        action: blockActions.addDeletedIndex.type,
        params: {key, index, edition},
      };
      const hasFailureActions = !!callback.failedActions || !!callback.failedAction;
      sendRequest(store, {
        uri,
        params,
        store: target,
        callback: {...callback, ...(!hasFailureActions && {failedActions: NOT_DELETED})},
      });
    },
  ),
  changeToggle: handler(
    {type: 'text', isChecked: 'flag?', isProposal: 'flag?'},
    ({type, isChecked, isProposal}, {dispatch}) =>
      dispatch(blockActions.changeToggle({[type]: !!isChecked}, isProposal)),
  ),

  systemToast: handler(
    {type: 'text?', text: 'text', link: 'text?'},
    ({type = 'info', text, link}, {dispatch}) => {
      // If there is a link, show the text itself as a button that opens the link.
      const action = link
        ? {title: text, handlePress: () => dispatch(stuffActions.openUrl(link))}
        : undefined;
      dispatch(
        stuffActions.showToastMessage({
          toastType: type as ToastType,
          text: link ? '' : text,
          params: {hideManually: true, action},
        }),
      );
    },
  ),

  messagePermissions: handler(
    {type: 'text?', callback: 'call?'},
    ({type = '', callback}, {dispatch}) => dispatch(stuffActions.messagePermission(type, callback)),
  ),
  openPermissionSettings: handler({isProfile: 'flag?'}, ({isProfile}, {dispatch}) => {
    // Open the system settings if the user denies the permission, because iOS and Android may not
    // ask again.
    const openSettings = (isGranted?: boolean) => {
      if (!isGranted) {
        IvuAnalytics.systemSettings();
        openAppSettings();
      }
    };
    const {onBoardingPush} = Constants.permissionTypes;
    dispatch(stuffActions.messagePermission(onBoardingPush, isProfile ? openSettings : undefined));
  }),

  customAction: handler(
    {actions: 'records?', action: 'record?'},
    ({actions, action}, {dispatch}, {value}) => {
      const validActions = (actions ?? (action ? [action] : [])).filter(({type}) => toText(type));
      dispatch(stuffActions.customAction(validActions as {type: string; params?: Fields}[], value));
    },
  ),

  createClaim: handler({addTabProfileToClaim: 'flag?'}, ({addTabProfileToClaim}, store) => {
    const params = addTabProfileToClaim ? {tabName: 'TabProfile'} : undefined;
    const open = createClaimOpener('ClaimOrdersStep', store, params);
    store.dispatch(claimActions.createClaimRequest(open));
  }),
  /** Deletes the bank accounts that the server has saved for refunds. */
  clearForm: handler({}, (_props, {dispatch}) => dispatch(refundFormActions.clearFormRequest())),

  comparisonItem: handler(
    {isAdded: 'flag?', itemSid: 'number?', category: 'record?'},
    ({isAdded, itemSid, category}, store) => {
      if (isAdded) {
        store.dispatch(
          stuffActions.showSnackbar({
            message: 'Добавлено к сравнению',
            icon: 'LinkCheck',
            buttonTitle: 'Перейти',
            buttonParams: {onPress: () => openComparison({category, itemSid}, store)},
          }),
        );
      }
    },
  ),
  comparisonItemNavigate: handler({category: 'record?', itemSid: 'number?'}, openComparison),

  addToWaitingList: handler(
    {itemId: 'number', itemSid: 'number?'},
    (item, {dispatch, getState}) => {
      const add = () => dispatch(catalogActions.addItemToWaitingListRequest(item));
      if (selectUserID(getState())) {
        add();
      } else {
        getAuthDialogAction(Constants.alertWaitingListText, add);
      }
    },
  ),

  addToCollection: handler(
    {
      sizeItems: 'number?',
      collectionName: 'text?',
      collectionId: 'number?',
      buttonTitle: 'text?',
      route: 'record?',
    },
    ({sizeItems = 1, collectionName = '', collectionId, ...props}, {dispatch}) => {
      const open = () => {
        IvuAnalytics.colWishlist('go', props.route as ActiveRoute | undefined);
        openCollection(collectionId, collectionName);
      };
      const count = `${sizeItems} ${pluralize(sizeItems, 'товар', 'товара', 'товаров')}`;
      dispatch(
        stuffActions.showSnackbar({
          message: sizeItems > 1 ? `${count} в списке` : 'В списке',
          icon: 'LinkCheck',
          subtitle: collectionName,
          buttonTitle: props.buttonTitle,
          buttonParams: {onPress: open},
        }),
      );
    },
  ),
};

const FOR_ANY_PAGE: readonly string[] = [
  'customRequest',
  'customAction',
  'blockDelete',
  'changeToggle',
  'clearForm',
  'download',
  'systemToast',
  'comparisonItem',
  'addToCollection',
  'addToWaitingList',
  'orderRepeat',
] satisfies (keyof typeof handlerData)[];

/**
 * Whether a handler may run after the user has left the page. The others would interrupt a user who
 * left while the handlers were still loading, for example by opening a page or a sheet.
 */
export const isPageIndependent = (name: string) => FOR_ANY_PAGE.includes(name);

/** Reports the event that the server has named for this handler, or a general event. */
const reportHandler = (name: string, given: Fields) => {
  const event = toText(given.analytics);
  if (event) {
    logEvent(event, toRecord(given.analyticsParams));
    return;
  }
  // Omit all other props: they may contain copied text, phone numbers or links that sign the user
  // in.
  const handlerParams = pick(given, ['navigateTo', 'type']);
  logEvent('custom', {external: {category: 'handler_action', handler: name, handlerParams}});
};

/**
 * Runs a handler and reports it to analytics. Ignores unknown names, because a newer server may
 * send them.
 */
export const handlerAction = (name: string, given: Fields = {}, store: HandlerStore) => {
  if (!Object.hasOwn(handlerData, name)) {
    warnOnce(`No handler "${name}"`);
    return;
  }
  const {kinds, run} = handlerData[name as keyof typeof handlerData] as Handler;
  const props = readProps(kinds, given);
  if (!props) {
    warnOnce(`Not the props of the handler "${name}"`);
    return;
  }
  run(props, store, given);
  reportHandler(name, given);
};
