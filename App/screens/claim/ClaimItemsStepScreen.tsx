import {ItemBaseInfoView} from 'App/components/claim/ItemBaseInfoView';
import {NextStepBar} from 'App/components/claim/NextStepBar';
import {useFreshPagedList} from 'App/components/claim/useFreshPagedList';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {Checkmark} from 'App/components/icons/signs';
import {ItemList} from 'App/components/itemList/ItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {claimActions, selectClaimData, selectIsItemInClaim} from 'App/store/claim';
import {type OrderedItem, toClaimQueryKey} from 'App/store/claim/state';
import {selectPendingMutation} from 'App/store/mutations';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {useLeaveSentClaim} from './useLeaveSentClaim';

const Item = ({claimId, item}: {claimId: number; item: OrderedItem}) => {
  const {id, itemId, orderId} = item;
  const dispatch = useAppDispatch();
  const isSelected = useAppSelector(state => selectIsItemInClaim(state, claimId, id));
  const toggle = () =>
    dispatch(
      claimActions.changeSelectedItemRequest({claimId, orderId, itemId, selected: !isSelected}),
    );
  return (
    <ItemBaseInfoView
      item={item}
      isSelected={isSelected}
      onPress={toggle}
      testID={`claimItemRow-${itemId}`}
    />
  );
};

/**
 * Selects all items of the claim's orders. Once they are selected, another button deselects them.
 */
const SelectAll = ({claimId}: {claimId: number}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const {isAllSelected} = useAppSelector(state => selectClaimData(state, claimId));
  const isChoosing = useAppSelector(
    state =>
      !!selectPendingMutation(
        state,
        claimActions.changeAllItemsSelectedRequest,
        choice => choice.claimId === claimId,
      ),
  );
  const title = isAllSelected ? 'Выбраны все' : 'Выбрать все';
  const selectAll = () => dispatch(claimActions.changeAllItemsSelectedRequest(claimId, true));
  const deselectAll = () => dispatch(claimActions.changeAllItemsSelectedRequest(claimId, false));
  return (
    <View style={styles.row}>
      <TouchableOpacity
        style={styles.all}
        disabled={isAllSelected || isChoosing}
        onPress={selectAll}
        accessibilityRole="button"
        // Without a label, Android would keep announcing that the button is busy.
        accessibilityLabel={title}
        aria-disabled={isAllSelected}
        aria-busy={isChoosing}
        testID="chooseAll"
      >
        {isChoosing ? (
          <Loader size={20} style={styles.loader} />
        ) : (
          <Checkmark color={isAllSelected ? styles.greyed.color : styles.label.color} />
        )}
        <FText style={[styles.label, isAllSelected && styles.greyed]}>{title}</FText>
      </TouchableOpacity>
      {isAllSelected && (
        <TouchableOpacity
          disabled={isChoosing}
          onPress={deselectAll}
          accessibilityRole="button"
          testID="cancel"
        >
          <FText style={styles.link}>Отменить</FText>
        </TouchableOpacity>
      )}
    </View>
  );
};

/** Explains the step, and lets the user select or deselect all items at once. */
const Header = ({claimId, isSearched}: {claimId: number; isSearched: boolean}) => {
  const push = usePushOnce();
  const styles = useStyles();
  const {isVisibleButton} = useAppSelector(state => selectClaimData(state, claimId));
  return (
    <View>
      <FText style={styles.text} testID="addItems">
        {'Выберите все позиции, по которым хотите оформить претензию, или '}
        <FText
          style={styles.link}
          onPress={() => push('AddNotOrderedItemsToClaim', {claimId})}
          accessibilityRole="link"
        >
          добавьте товар не из заказа
        </FText>
      </FText>
      <Separator />
      {/* Hide "select all" in search results, because it would include items that the search
          didn't find. */}
      {isVisibleButton && !isSearched && (
        <>
          <SelectAll claimId={claimId} />
          <Separator />
        </>
      )}
    </View>
  );
};

/**
 * Second step of a new claim: the user selects the affected items. `query` searches by name or
 * number.
 */
const ItemsStep = ({navigation, route}: ScreenProps<'ClaimItemsStep'>) => {
  const {claimId, query = ''} = route.params;
  useLeaveSentClaim(claimId);
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  const {claimOrderItems, selectedItemsCount} = useAppSelector(state =>
    selectClaimData(state, claimId),
  );
  const list = useFreshPagedList(claimOrderItems, {
    queryKey: toClaimQueryKey(query),
    load: page => dispatch(claimActions.claimItemsRequest({claimId, page, sid: query})),
  });
  useEffect(() => {
    dispatch(claimActions.setStepClaimRequest({claimId, step: 'choiceProducts'}));
  }, [dispatch, claimId]);

  return (
    <Page>
      <ItemList
        list={list}
        header={
          query && !list.items?.length ? null : <Header claimId={claimId} isSearched={!!query} />
        }
        renderItem={item => <Item claimId={claimId} item={item} />}
        loader="spinner"
        empty={
          query ? (
            <EmptyData
              type="emptyClaimItemNotFound"
              onPress={() => navigation.setParams({query: ''})}
            />
          ) : null
        }
        testID="claimItemsScrollView"
      />
      {selectedItemsCount > 0 && (
        <NextStepBar
          subtitle={`Товаров выбрано: ${selectedItemsCount}`}
          onPress={() => push('ClaimReason', {claimId})}
        />
      )}
    </Page>
  );
};

const ClaimItemsStepScreen = (props: ScreenProps<'ClaimItemsStep'>) => (
  <ProtectedForm>
    <ItemsStep {...props} />
  </ProtectedForm>
);

export default ClaimItemsStepScreen;

const useStyles = themed(theme => ({
  text: {
    ...Fonts.type.base14,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
    color: theme.text,
  },
  link: {...Fonts.type.bold14, color: theme.accent},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: LAYOUT_INDENT,
  },
  all: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  loader: {width: 24, height: 24},
  label: {...Fonts.type.bold14, color: theme.text},
  greyed: {color: theme.isDarkMode ? Colors.darkDisabled : Colors.grey38},
}));
