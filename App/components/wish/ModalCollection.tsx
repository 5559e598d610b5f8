import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {CloseIcon} from 'App/components/icons';
import {Plus24} from 'App/components/icons/signs';
import {Chips} from 'App/components/ui/buttons/Chips';
import {Input} from 'App/components/ui/fields/Input';
import {Loader} from 'App/components/ui/loading/Loader';
import {CustomSwipeModalHeader} from 'App/components/ui/sheet/CustomSwipeModalHeader';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {itemStatusActions} from 'App/store/itemStatus';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {selectWishEntry, wishActions} from 'App/store/wish';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {View} from 'react-native';
import {useWishCollections} from './useWishCollections';
import {WishCollectionsList} from './WishCollectionsList';

/**
 * Returns the id of the item's entry in the favourites, or undefined until it is loaded. The id is
 * 0 if there is no item.
 */
const useWishEntry = (itemId?: number) => {
  const dispatch = useAppDispatch();
  const entryId = useAppSelector(state => (itemId ? selectWishEntry(state, itemId) : 0));
  const isMissing = entryId === undefined;
  useEffect(() => {
    if (isMissing && itemId) {
      // The item's status contains the id. Request the status every 2 seconds until it arrives,
      // because nothing else retries a failed request.
      const timer = setInterval(
        () => dispatch(itemStatusActions.itemStatusRequest({ids: itemId})),
        TimeDelay.delay2000,
      );
      return () => clearInterval(timer);
    }
  }, [dispatch, isMissing, itemId]);
  return entryId;
};

const useNameTips = () => {
  const dispatch = useAppDispatch();
  const tips = useAppSelector(({wish}) => wish.collectionNameTips);
  const hasTips = !!tips?.length;
  useEffect(() => {
    if (!hasTips) {
      dispatch(wishActions.getCollectionNameTipsRequest());
    }
  }, [dispatch, hasTips]);
  return tips;
};

type CollectionSheetProps = SheetParams['WishCollections'];

/** Form that creates a collection, or renames `updateCollection`. */
const useCollectionForm = (props: CollectionSheetProps, entryId: number, close: () => void) => {
  const {updateCollection} = props;
  const dispatch = useAppDispatch();
  const form = useForm({
    initial: {name: updateCollection?.name ?? ''},
    required: ['name'],
    send: ({name}, reply: FormCallbacks<number | undefined>) =>
      dispatch(
        wishActions.createWishCollectionRequest({
          name,
          collectionId: updateCollection?.id,
          ...reply,
          onSuccess: id => {
            reply.onSuccess?.(id);
            // Add the item even if the user has closed the sheet in the meantime.
            if (id && !updateCollection) {
              props.onAddItemToCollection?.(id, name, entryId);
            }
          },
        }),
      ),
    onSuccess: () => {
      close();
      if (updateCollection) {
        props.onRename?.(form.values.name);
      }
    },
    failureAfterLeaving: {message: 'Список не сохранён'},
  });
  return form;
};

type NamingStepProps = {
  form: ReturnType<typeof useCollectionForm>;
  tips?: {title?: string}[];
  onChange: (name: string) => void;
};

const NamingStep = ({form, tips = [], onChange}: NamingStepProps) => {
  const styles = useStyles();
  return (
    <SheetScrollView contentContainerStyle={styles.naming}>
      <Input
        {...form.getField('name')}
        useValueFromProps
        onChange={onChange}
        placeholder="Название списка"
        maxLength={Constants.maxLengthInput}
        autoFocus
        testID="collectionName"
      />
      <FormMessage message={form.message} />
      {form.isSending && <Loader style={styles.sending} size={20} />}
      {tips.length > 0 && (
        <FText style={styles.hint}>{'Можно выбрать из\u00a0предложенных:'}</FText>
      )}
      <View style={styles.tips}>
        {tips.map(({title = ''}, index) => (
          <Chips
            key={title}
            type="square"
            title={title}
            item={title}
            onPress={onChange}
            testID={`popularChip-${index}`}
          />
        ))}
      </View>
    </SheetScrollView>
  );
};

/**
 * Returns the current step of the sheet: `select` a collection or `name` a new one. The first step
 * is skipped with `hideCollectionStep`, or if there is no collection to select.
 */
const useStep = (
  {hideCollectionStep, hideCollectionId}: CollectionSheetProps,
  {items, isLoaded, failure}: ReturnType<typeof useWishCollections>,
) => {
  const [wantsName, setWantsName] = useState(false);
  const canSelect = !hideCollectionStep && !!items?.some(({id}) => id !== hideCollectionId);
  const getStep = () => {
    if (hideCollectionStep || wantsName || (isLoaded && !canSelect)) {
      return 'name';
    }
    return isLoaded || failure ? 'select' : 'loading';
  };
  return {step: getStep(), canSelect, setWantsName};
};

/**
 * Sheet that adds an item to a collection of favourites. It has two steps: select a collection, or
 * name a new one. With `hideCollectionStep`, the sheet only has the second step. If
 * `updateCollection` is set, the second step renames that collection.
 */
export const ModalCollection = (props: CollectionSheetProps) => {
  const {itemId, route, updateCollection} = props;
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const collections = useWishCollections();
  const tips = useNameTips();
  const entryId = useWishEntry(itemId);
  const {step, canSelect, setWantsName} = useStep(props, collections);
  const isNaming = step === 'name';

  const close = () => {
    dispatch(stuffActions.hideSwipeModal());
    IvuAnalytics.colWishlist('close', route);
    props.onHideModal?.();
  };
  const form = useCollectionForm(props, entryId ?? 0, close);
  const changeName = (text: string) => {
    // Stay in the second step while the user types, even if the collections load in the meantime.
    setWantsName(true);
    form.change('name', text.trimStart());
  };

  const startNaming = () => {
    setWantsName(true);
    IvuAnalytics.colWishlist('create_new_list', route);
  };
  const goBack = () => {
    if (isNaming && canSelect) {
      setWantsName(false);
      form.change('name', '');
    } else {
      close();
    }
  };

  if (entryId === undefined || step === 'loading') {
    return <Loader style={styles.loader} />;
  }
  const titleForItem = isNaming ? 'Новый список' : 'Добавить в список';
  return (
    <View style={styles.content} testID="modalCollection">
      <CustomSwipeModalHeader
        headerTitle={updateCollection ? 'Список' : titleForItem}
        HeaderLeftIcon={isNaming ? undefined : () => <Plus24 color={theme.textStrong} />}
        headerLeftText={isNaming ? form.values.name && 'Готово' : 'Добавить список'}
        onPressHeaderLeftButton={isNaming ? form.submit : startNaming}
        HeaderRightIcon={() => <CloseIcon color={theme.textStrong} />}
        onPressHeaderRightButton={goBack}
      />
      {isNaming ? (
        <NamingStep form={form} tips={tips} onChange={changeName} />
      ) : (
        <WishCollectionsList
          collections={collections}
          wishID={entryId}
          onAddItemToCollection={(...chosen) => {
            dispatch(stuffActions.hideSwipeModal());
            props.onAddItemToCollection?.(...chosen);
          }}
          hideCollectionId={props.hideCollectionId}
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  loader: {height: 100},
  content: {flexShrink: 1},
  naming: {paddingHorizontal: LAYOUT_INDENT},
  sending: {height: 20, marginTop: 8},
  hint: {...Fonts.type.base14, color: theme.textMuted, marginTop: 24, marginBottom: 8},
  tips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 40},
}));
