import type {ClaimedItem} from 'App/api/records/claim';
import {ClaimTypeModifiers, useUpdateClaimItem} from 'App/components/claim/ClaimTypeModifiers';
import {ClaimUpload} from 'App/components/claim/ClaimUpload';
import {ItemBaseInfoView} from 'App/components/claim/ItemBaseInfoView';
import {useFreshPagedList} from 'App/components/claim/useFreshPagedList';
import {AutoSaveInput} from 'App/components/forms/AutoSaveInput';
import {AutoSavePage} from 'App/components/forms/AutoSavePage';
import {FormMessage} from 'App/components/forms/FormMessage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {AutoSaveContext, saveAll} from 'App/components/forms/useAutoSave';
import {useForm} from 'App/components/forms/useForm';
import {QuestionCounter} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useUploads} from 'App/components/ui/files/useUploads';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {pluralize} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {claimActions, selectClaimData, selectIsClaimChanging} from 'App/store/claim';
import {toClaimQueryKey} from 'App/store/claim/state';
import type {RootState} from 'App/store/rootReducer';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {isUploadPending, selectUploads, toUploadError, type Upload} from 'App/store/uploads';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {
  type ComponentProps,
  type ContextType,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import {AppState, Keyboard, type ScrollView, StyleSheet, View} from 'react-native';
import {useLeaveSentClaim} from './useLeaveSentClaim';

type ReasonProps = ScreenProps<'ClaimReason'>;

const toUploadTarget = (claimId: number, {id}: ClaimedItem) =>
  ({to: 'claimItem', id, claimId}) as const;

/**
 * Whether a file is still uploading, or has been uploaded but isn't in the item's `files` yet. Wait
 * for such a file, because the server may count the item as incomplete without it.
 */
const hasPendingFile = ({files}: ClaimedItem, uploads: readonly Upload[] = []) =>
  uploads.some(
    upload =>
      isUploadPending(upload) ||
      (upload.status === 'arrived' && !files?.some(({id}) => id === upload.file.id)),
  );

const hasOpenQuestion = ({fields}: ClaimedItem) =>
  !!fields?.some(({options, value}) => options && !value);

/** Returns why the claim can't be sent with this item, or an empty string if it can. */
const getItemError = (state: RootState, claimId: number, item: ClaimedItem) =>
  toUploadError(selectUploads(state, toUploadTarget(claimId, item))) ||
  (item.isFilled ? '' : 'Пожалуйста, заполните все поля');

type AutoSaves = ContextType<typeof AutoSaveContext>;

/**
 * Saves all changes when the app moves to the background. The OS may end the app there, and a long
 * comment would be lost.
 */
const useSaveInBackground = (saves: AutoSaves) =>
  useEffect(() => {
    const subscription = AppState.addEventListener('change', appState => {
      if (appState === 'background') {
        saveAll(saves);
      }
    });
    return () => subscription.remove();
  }, [saves]);

type NextButtonProps = Omit<ComponentProps<typeof Button>, 'onPress'> & {
  /** Whether changes or files are still being sent, or the items are loading. */
  isBusy: boolean;
  onReady: () => void;
  /** Called if the button unmounts between a press and `onReady`. */
  onLeft: () => void;
  warn: (text: string) => void;
};

/**
 * Button that first saves all changes, and calls `onReady` once the server has them. The user can
 * press the button while files are still uploading.
 */
const NextButton = ({isBusy, onReady, onLeft, warn, isLoading, ...props}: NextButtonProps) => {
  const saves = useContext(AutoSaveContext);
  useSaveInBackground(saves);
  /** After a press, `saving` while the typed text is saved, then `waiting` while `isBusy`. */
  const [state, setState] = useState<'idle' | 'saving' | 'waiting'>('idle');
  const press = async () => {
    Keyboard.dismiss();
    setState('saving');
    const isSaved = await saveAll(saves);
    setState(isSaved ? 'waiting' : 'idle');
    if (!isSaved) {
      warn('Не всё сохранено. Исправьте отмеченные поля');
    }
  };
  const isReady = state === 'waiting' && !isBusy;
  const finish = useEffectEvent(() => {
    setState('idle');
    onReady();
  });
  useEffect(() => {
    if (isReady) {
      finish();
    }
  }, [isReady]);
  const leave = useEffectEvent(() => {
    if (state !== 'idle') {
      onLeft();
    }
  });
  // Call `onLeft` on unmount, not on blur. A message that appears earlier could disappear together
  // with the page.
  useEffect(() => () => leave(), []);
  return (
    <Button {...props} type="subtitle" isLoading={isLoading || state !== 'idle'} onPress={press} />
  );
};

type ItemReasonsProps = {
  claimId: number;
  claimItem: ClaimedItem;
  showsErrors: boolean;
};

/** Form for one item of the claim: reasons, comment and files. */
const ItemReasons = ({claimId, claimItem, showsErrors}: ItemReasonsProps) => {
  const {id: claimItemId, sid, fields, comment, notice, files} = claimItem;
  const dispatch = useAppDispatch();
  const update = useUpdateClaimItem({claimId, claimItem});
  const uploads = useUploads(toUploadTarget(claimId, claimItem), files);
  const emptyError = showsErrors ? 'Заполните поле' : undefined;
  // The first field is the reason. The comment and the files appear once the user has chosen one.
  const hasReason = !!fields?.[0]?.value;

  const askToDelete = () => {
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Удалить товар из претензии?',
        buttonTitle: 'Оставить',
        secondButtonTitle: 'Удалить',
        onSecondPress: () =>
          dispatch(claimActions.deleteItemInClaimRequest({claimId, claimItemId})),
      }),
    );
  };
  return (
    <>
      <View style={styles.item}>
        <ItemBaseInfoView item={claimItem} handlePressDelete={askToDelete} testID={`item-${sid}`} />
      </View>
      {!!fields?.length && (
        <ClaimTypeModifiers claimId={claimId} claimItem={claimItem} emptyError={emptyError} />
      )}
      {hasReason && (
        <>
          <AutoSaveInput
            label="Комментарий"
            stored={comment}
            send={(text, {onSuccess, onFailure}) =>
              update('comment', text, {onSuccess: () => onSuccess?.(), onFailure})
            }
            canBeEmpty
            emptyError={emptyError}
            hint={notice}
            multiline
            testID="claimComment"
          />
          <ClaimUpload
            {...uploads}
            error={
              showsErrors && !uploads.photos.length ? 'Приложите хотя бы один файл' : undefined
            }
          />
        </>
      )}
    </>
  );
};

/** Returns the item that the form shows. The form starts with the first incomplete item. */
const useCurrentItem = (items: readonly ClaimedItem[], isStale: boolean) => {
  const [currentItemId, setCurrentItemId] = useState<number>();
  const currentItem =
    items.find(({id}) => id === currentItemId) ??
    items.find(({isFilled}) => !isFilled) ??
    items.at(-1);
  // If the list is stale, items may have been added or removed in an earlier step. Wait for the new
  // list before selecting the item to start with.
  const isStartUnknown = currentItemId === undefined && isStale;
  if (currentItem && currentItem.id !== currentItemId && !isStartUnknown) {
    // Stay on this item, even once it is complete.
    setCurrentItemId(currentItem.id);
  }
  const previousItem = currentItem && items[items.indexOf(currentItem) - 1];
  return {currentItem, previousItem, isStartUnknown, setCurrentItemId};
};

/**
 * Empty fields show an error only after the user has tried to continue without filling them in.
 * Pass the incomplete item to `setRejectedItem` when that happens.
 */
const useEmptyFieldErrors = (item?: ClaimedItem) => {
  /** The incomplete item, as it was when the user tried to continue. */
  const [rejectedItem, setRejectedItem] = useState<ClaimedItem>();
  const isRejected = !!item && item.id === rejectedItem?.id;
  // An answer may add fields to the form. Hide the errors then, because the user hasn't seen the
  // new fields yet.
  const hasNewFields = item?.fields?.length !== rejectedItem?.fields?.length;
  return {showsErrors: isRejected && !item.isFilled && !hasNewFields, setRejectedItem};
};

/** Adds a button to the header that opens an explanation of claims, if the server has one. */
const useHelpButton = (navigation: ReasonProps['navigation']) => {
  const dispatch = useAppDispatch();
  const helpAddress = useAppSelector(appManifestSelector)?.claimInfoUri;
  useEffect(() => {
    const help = {
      Icon: QuestionCounter,
      label: 'Как оформить претензию',
      onPress: () => dispatch(stuffActions.openUrl(helpAddress ?? '')),
    };
    navigation.setParams({data: helpAddress ? [help] : []});
  }, [dispatch, navigation, helpAddress]);
};

/** Returns a form without fields that sends the claim. The server already has all answers. */
const useSendClaim = (claimId: number) => {
  const dispatch = useAppDispatch();
  return useForm({
    initial: {},
    send: (_values, reply) => {
      dispatch(claimActions.setStepClaimRequest({claimId, step: 'createdClaim', ...reply}));
    },
    failureAfterLeaving: {
      message: 'Претензия не оформлена',
      reopen: () => getInstance()?.navigate('ClaimReason', {claimId}),
    },
  });
};

/**
 * Whether changes to the claim or files of these items are still being saved. The claim's next step
 * waits for them.
 */
const useIsSaving = (claimId: number, items: readonly ClaimedItem[]) => {
  const isChanging = useAppSelector(state => selectIsClaimChanging(state, claimId));
  const areFilesPending = useAppSelector(state =>
    items.some(item => hasPendingFile(item, selectUploads(state, toUploadTarget(claimId, item)))),
  );
  return isChanging || areFilesPending;
};

type NextStepProps = {
  claimId: number;
  navigation: ReasonProps['navigation'];
  list: ReturnType<typeof useFreshPagedList<ClaimedItem>>;
  currentItem: ClaimedItem;
  onOpenItem: (itemId: number) => void;
  /** Called if the user can't continue, because something is missing in the form of an item. */
  onIncomplete: (item: ClaimedItem) => void;
  claimForm: ReturnType<typeof useSendClaim>;
};

/**
 * Button below the form of an item. Opens the next item. On the last item, the button sends the
 * claim, or opens the form for bank details if they are needed.
 */
const NextStep = (props: NextStepProps) => {
  const {claimId, navigation, list, currentItem, claimForm} = props;
  const {dispatch, getState} = useAppStore();
  const push = usePushOnce();
  const {items = []} = list;
  const position = items.indexOf(currentItem) + 1;
  const nextItem = items[position];
  // The button of the last item sends the claim, so it waits for the files of all items.
  const isSaving = useIsSaving(claimId, nextItem ? [currentItem] : items);

  /**
   * Explains why the user can't continue. If they have left the page after the last item, they
   * believe that the claim was sent, so tell them that it wasn't.
   */
  const warn = (text: string) => {
    if (navigation.isFocused()) {
      dispatch(stuffActions.showToastMessage({toastType: 'warning', text}));
    } else if (!nextItem) {
      claimForm.showFailureAfterLeaving(text);
    }
  };
  const openRefundDetails = () => {
    if (navigation.isFocused()) {
      push('RefundForm', {
        claimId,
        title: `Претензия № ${claimId}`,
        subtitle: 'Реквизиты для возврата',
      });
    } else {
      // Don't open the form over the page that the user has gone to.
      warn('Укажите реквизиты для возврата');
    }
  };
  const openNextStep = () => {
    // Read the store directly, because the latest responses may not be rendered yet.
    const state = getState();
    const {actualClaim, needRefundDetails} = selectClaimData(state, claimId);
    // The last item's button sends the claim, so check all items. Otherwise, check only this one.
    const itemsToCheck = nextItem
      ? actualClaim.items?.filter(({id}) => id === currentItem.id)
      : actualClaim.items;
    const incompleteItem = itemsToCheck?.find(item => getItemError(state, claimId, item));
    if (incompleteItem) {
      props.onIncomplete(incompleteItem);
      warn(getItemError(state, claimId, incompleteItem));
    } else if (list.isStale) {
      list.retry();
      warn('Связь прервалась. Проверьте ответы и попробуйте ещё раз');
    } else if (nextItem) {
      props.onOpenItem(nextItem.id);
    } else if (needRefundDetails) {
      openRefundDetails();
    } else {
      claimForm.submit();
    }
  };

  const {length: count} = items;
  const progress = `${position}-й из ${count} ${pluralize(count, 'товара', 'товаров', 'товаров')} в претензии`;
  return (
    <>
      <FormMessage message={claimForm.message} />
      <NextButton
        title={nextItem ? 'К следующему товару' : 'Оформить претензию'}
        subtitle={count > 1 ? progress : undefined}
        isBusy={isSaving || list.isLoading}
        isLoading={claimForm.button.isLoading}
        disabled={claimForm.button.disabled}
        onReady={openNextStep}
        onLeft={() => {
          // If the screen is still focused, the user has only gone to another item.
          if (!nextItem && !navigation.isFocused()) {
            claimForm.showFailureAfterLeaving('Не всё успело загрузиться. Черновик сохранён');
          }
        }}
        warn={warn}
        testID="nextButton"
      />
    </>
  );
};

/** Third step of a new claim: the user describes the problem with each item, one after another. */
const ReasonStep = ({navigation, route}: ReasonProps) => {
  const {claimId} = route.params;
  const dispatch = useAppDispatch();
  const isSent = useLeaveSentClaim(claimId);
  const {actualClaim} = useAppSelector(state => selectClaimData(state, claimId));
  const claimForm = useSendClaim(claimId);
  const list = useFreshPagedList(actualClaim, {
    queryKey: toClaimQueryKey(),
    load: () => dispatch(claimActions.getClaimItemsRequest(claimId)),
    // Once the claim is sent, there is no draft to load.
    isReady: !isSent,
  });
  const {items = []} = list;
  const {currentItem, previousItem, isStartUnknown, setCurrentItemId} = useCurrentItem(
    items,
    list.isStale,
  );
  const {showsErrors, setRejectedItem} = useEmptyFieldErrors(currentItem);
  const scroll = useRef<ScrollView>(null);
  // This screen shows one item after another, so the title says which item is open.
  useDocumentTitle(`Создание претензии. ${route.params.subtitle}. ${currentItem?.name ?? ''}`);

  useEffect(() => {
    dispatch(claimActions.setStepClaimRequest({claimId, step: 'choiceReasons'}));
  }, [dispatch, claimId]);
  useHelpButton(navigation);
  const isEmpty = list.isLoaded && !list.isStale && !items.length;
  // If the claim has no items left, return to the previous step.
  useEffectWhenFocused(() => {
    if (isEmpty && navigation.canGoBack()) {
      navigation.goBack();
    }
  }, isEmpty);

  /** Opens the form of an item, scrolled to the part where something is missing. */
  const showIncompleteItem = (item: ClaimedItem) => {
    setCurrentItemId(item.id);
    setRejectedItem(item);
    // The questions are at the top of the form, the comment and the files at its end.
    if (hasOpenQuestion(item)) {
      scroll.current?.scrollTo({y: 0});
    } else {
      scroll.current?.scrollToEnd();
    }
  };

  if (!currentItem || isStartUnknown) {
    if (list.failure) {
      return <RetryButton onPress={list.retry} />;
    }
    return isEmpty ? <EmptyData type="nothingFound" /> : <Loader style={styles.loader} />;
  }
  return (
    <AutoSavePage
      // Remount for each item, so that it starts at the top and with its own answers.
      key={currentItem.id}
      navigation={navigation}
      onBack={previousItem && (() => setCurrentItemId(previousItem.id))}
      footer={
        <NextStep
          claimId={claimId}
          navigation={navigation}
          list={list}
          currentItem={currentItem}
          onOpenItem={setCurrentItemId}
          onIncomplete={showIncompleteItem}
          claimForm={claimForm}
        />
      }
      scroll={scroll}
      testID="reasonScrollView"
    >
      <ItemReasons claimId={claimId} claimItem={currentItem} showsErrors={showsErrors} />
    </AutoSavePage>
  );
};

const ClaimItemReasonScreen = (props: ReasonProps) => (
  <ProtectedForm>
    <ReasonStep {...props} />
  </ProtectedForm>
);

export default ClaimItemReasonScreen;

const styles = StyleSheet.create({
  loader: {flex: 1},
  /** Cancels the padding of the page, because the item's row has its own. */
  item: {marginTop: -24, marginHorizontal: -LAYOUT_INDENT},
});
