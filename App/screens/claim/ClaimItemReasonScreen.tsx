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
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {isUnderWay, selectUploads, toUploadError, type Upload} from 'App/store/uploads';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type ComponentProps, useContext, useEffect, useEffectEvent, useRef, useState} from 'react';
import {AppState, Keyboard, type ScrollView, StyleSheet, View} from 'react-native';
import {useLeaveSentClaim} from './useLeaveSentClaim';

const toPlace = (claimId: number, {id}: ClaimedItem) => ({to: 'claimItem', id, claimId}) as const;

/** A file is on its way, or has arrived and the item doesn't tell of it yet: it may be what the item lacked. */
const isAwaited = ({files}: ClaimedItem, uploads: readonly Upload[] = []) =>
  uploads.some(
    upload =>
      isUnderWay(upload) ||
      (upload.status === 'arrived' && !files?.some(({id}) => id === upload.file.id)),
  );

const hasOpenQuestion = ({fields}: ClaimedItem) =>
  !!fields?.some(({options, value}) => options && !value);

type NextButtonProps = Omit<ComponentProps<typeof Button>, 'onPress'> & {
  /** Something is still on its way to the server. */
  isBusy: boolean;
  onReady: () => void;
  /** The page closes before that. */
  onLeft: () => void;
  warn: (text: string) => void;
};

/** Goes on once the server has all that was typed, chosen and attached: a press needn't wait for that. */
const NextButton = ({isBusy, onReady, onLeft, warn, isLoading, ...props}: NextButtonProps) => {
  const saves = useContext(AutoSaveContext);
  const [state, setState] = useState<'idle' | 'saving' | 'waiting'>('idle');
  useEffect(() => {
    // The phone may end the app while another is in front, and a long comment with it.
    const subscription = AppState.addEventListener('change', appState => {
      if (appState === 'background') {
        saveAll(saves);
      }
    });
    return () => subscription.remove();
  }, [saves]);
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
  const goOn = useEffectEvent(() => {
    setState('idle');
    onReady();
  });
  useEffect(() => {
    if (isReady) {
      goOn();
    }
  }, [isReady]);
  const leave = useEffectEvent(() => {
    if (state !== 'idle') {
      onLeft();
    }
  });
  // Told any earlier, it would go with this page where that takes long to close.
  useEffect(() => () => leave(), []);
  return (
    <Button {...props} type="subtitle" isLoading={isLoading || state !== 'idle'} onPress={press} />
  );
};

type ItemReasonsProps = {
  claimId: number;
  claimItem: ClaimedItem;
  /** What is empty says so. */
  isChecked: boolean;
};

/** All that is asked about one item. */
const ItemReasons = ({claimId, claimItem, isChecked}: ItemReasonsProps) => {
  const {id: claimItemId, sid, fields, comment, notice, files} = claimItem;
  const dispatch = useAppDispatch();
  const update = useUpdateClaimItem({claimId, claimItem});
  const uploads = useUploads(toPlace(claimId, claimItem), files);
  const emptyError = isChecked ? 'Заполните поле' : undefined;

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
      {!!fields?.[0]?.value && (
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
            error={isChecked && !uploads.photos.length ? 'Приложите хотя бы один файл' : undefined}
          />
        </>
      )}
    </>
  );
};

const ReasonStep = ({navigation, route}: ScreenProps<'ClaimReason'>) => {
  const {claimId} = route.params;
  const {dispatch, getState} = useAppStore();
  const isSent = useLeaveSentClaim(claimId);
  const {actualClaim} = useAppSelector(state => selectClaimData(state, claimId));
  const isChanging = useAppSelector(state => selectIsClaimChanging(state, claimId));
  const helpAddress = useAppSelector(appManifestSelector)?.claimInfoUri;
  const push = usePushOnce();
  const {
    submit: sendClaim,
    message,
    button,
    tellLeft,
  } = useForm({
    initial: {},
    send: (_values, reply) => {
      dispatch(claimActions.setStepClaimRequest({claimId, step: 'createdClaim', ...reply}));
    },
    whenLeft: {
      message: 'Претензия не оформлена',
      reopen: () => getInstance()?.navigate('ClaimReason', {claimId}),
    },
  });
  const list = useFreshPagedList(actualClaim, {
    queryKey: toClaimQueryKey(),
    load: () => dispatch(claimActions.getClaimItemsRequest(claimId)),
    // What was sent is no draft any more.
    isReady: !isSent,
  });
  const {items = []} = list;

  const [shownId, setShownId] = useState<number>();
  /** As it was when the buyer couldn't go on from it: an answer may bring questions that he hasn't seen yet. */
  const [checked, setChecked] = useState<ClaimedItem>();
  const scroll = useRef<ScrollView>(null);
  const shown =
    items.find(({id}) => id === shownId) ?? items.find(({isFilled}) => !isFilled) ?? items.at(-1);
  // Goods were added or taken out in an earlier step: where to begin isn't known yet.
  const isStartUnknown = shownId === undefined && list.isStale;
  if (shown && shown.id !== shownId && !isStartUnknown) {
    // It stays, also when it is ready.
    setShownId(shown.id);
  }
  // The page stays for all of them.
  useDocumentTitle(`Создание претензии. ${route.params.subtitle}. ${shown?.name ?? ''}`);
  const index = shown ? items.indexOf(shown) : 0;
  const next = items[index + 1];
  const areFilesAwaited = useAppSelector(state =>
    (next && shown ? [shown] : items).some(item =>
      isAwaited(item, selectUploads(state, toPlace(claimId, item))),
    ),
  );

  useEffect(() => {
    dispatch(claimActions.setStepClaimRequest({claimId, step: 'choiceReasons'}));
  }, [dispatch, claimId]);
  useEffect(() => {
    const help = {
      Icon: QuestionCounter,
      label: 'Как оформить претензию',
      onPress: () => dispatch(stuffActions.openUrl(helpAddress ?? '')),
    };
    navigation.setParams({data: helpAddress ? [help] : []});
  }, [dispatch, navigation, helpAddress]);
  const isEmpty = list.isLoaded && !list.isStale && !items.length;
  useEffectWhenFocused(() => {
    if (isEmpty && navigation.canGoBack()) {
      navigation.goBack();
    }
  }, isEmpty);

  /** Whoever has gone on takes his claim for sent, unless he has only pressed for the next item. */
  const warn = (text: string) => {
    if (navigation.isFocused()) {
      dispatch(stuffActions.showToastMessage({toastType: 'warning', text}));
    } else if (!next) {
      tellLeft(text);
    }
  };

  /** The answers of the last moment are in the store, and not drawn yet. */
  const goOn = () => {
    const state = getState();
    const {actualClaim: latest, needRefundDetails} = selectClaimData(state, claimId);
    const getFault = (item: ClaimedItem) =>
      toUploadError(selectUploads(state, toPlace(claimId, item))) ||
      (item.isFilled ? '' : 'Пожалуйста, заполните все поля');
    const open = latest.items?.find(item => (!next || item.id === shownId) && getFault(item));
    if (open) {
      setShownId(open.id);
      setChecked(open);
      // The questions stand above the comment and the files.
      if (hasOpenQuestion(open)) {
        scroll.current?.scrollTo({y: 0});
      } else {
        scroll.current?.scrollToEnd();
      }
      warn(getFault(open));
    } else if (list.isStale) {
      list.retry();
      warn('Связь прервалась. Проверьте ответы и попробуйте ещё раз');
    } else if (next) {
      setShownId(next.id);
    } else if (needRefundDetails && !navigation.isFocused()) {
      warn('Укажите реквизиты для возврата');
    } else if (needRefundDetails) {
      push('RefundForm', {
        claimId,
        title: `Претензия № ${claimId}`,
        subtitle: 'Реквизиты для возврата',
      });
    } else {
      sendClaim();
    }
  };

  if (!shown || isStartUnknown) {
    return list.failure ? (
      <RetryButton onPress={list.retry} />
    ) : isEmpty ? (
      <EmptyData type="nothingFound" />
    ) : (
      <Loader style={styles.loader} />
    );
  }
  const {length: count} = items;
  const place = `${index + 1}-й из ${count} ${pluralize(count, 'товара', 'товаров', 'товаров')} в претензии`;
  return (
    <AutoSavePage
      // Each item begins at the top, with its own answers.
      key={shown.id}
      navigation={navigation}
      onBack={index > 0 ? () => setShownId(items[index - 1]?.id) : undefined}
      footer={
        <>
          <FormMessage message={message} />
          <NextButton
            title={next ? 'К следующему товару' : 'Оформить претензию'}
            subtitle={count > 1 ? place : undefined}
            isBusy={isChanging || areFilesAwaited || list.isLoading}
            isLoading={button.isLoading}
            disabled={button.disabled}
            onReady={goOn}
            onLeft={() => !next && tellLeft('Не всё успело загрузиться. Черновик сохранён')}
            warn={warn}
            testID="nextButton"
          />
        </>
      }
      scroll={scroll}
      testID="reasonScrollView"
    >
      <ItemReasons
        claimId={claimId}
        claimItem={shown}
        isChecked={
          shown.id === checked?.id &&
          shown.fields?.length === checked.fields?.length &&
          !shown.isFilled
        }
      />
    </AutoSavePage>
  );
};

/** The last step of a claim: what is wrong with each item, and what should happen. */
const ClaimItemReasonScreen = (props: ScreenProps<'ClaimReason'>) => (
  <ProtectedForm>
    <ReasonStep {...props} />
  </ProtectedForm>
);

export default ClaimItemReasonScreen;

const styles = StyleSheet.create({
  loader: {flex: 1},
  /** The item's row has margins of its own. */
  item: {marginTop: -24, marginHorizontal: -LAYOUT_INDENT},
});
