import type {JPPurchase, JPRequest} from 'App/api/records/jp';
import {ItemList} from 'App/components/itemList/ItemList';
import type {PagedListData} from 'App/components/itemList/usePagedList';
import {ModalContent} from 'App/components/jp/ModalContent';
import {RequestRow} from 'App/components/jp/RequestRow';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {Separator} from 'App/components/ui/layout/Separator';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {jpActions, requestsInOrderSelector, selectIsOrderUpdating} from 'App/store/jp';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, View} from 'react-native';
import {StickyHeader} from './StickyHeader';

const SelectAll = ({purchase}: {purchase: JPPurchase}) => {
  const dispatch = useAppDispatch();
  const hasChosen = useAppSelector(state => requestsInOrderSelector(state).length > 0);
  const isUpdating = useAppSelector(selectIsOrderUpdating);
  const theme = useTheme();
  const hasAvailable = !!purchase.is_pending_request;
  const press = () => {
    // Ignore presses while the order updates, because the title still refers to its previous state.
    if (!isUpdating) {
      dispatch(jpActions.addOrDeleteAllFromOrderRequest(hasAvailable));
    }
  };
  return hasAvailable || hasChosen ? (
    <>
      <TouchableRow
        title={hasAvailable ? 'Выбрать все доступные заявки' : 'Убрать все заявки из заказа'}
        onPress={press}
        style={[styles.all, {backgroundColor: theme.background}]}
        titleStyle={Fonts.type.bold14}
      />
      <Separator />
    </>
  ) : null;
};

const Empty = () => {
  const dispatch = useAppDispatch();
  const isFiltered = useAppSelector(({jp}) => jp.filter !== 'all');
  return isFiltered ? (
    <EmptyData type="jpFiltered" onPress={() => dispatch(jpActions.setRequestTab('all'))} />
  ) : (
    <EmptyData type="jp" />
  );
};

type RequestListProps = {purchase: JPPurchase; list: PagedListData<JPRequest>};

/** Requests of the participants of a joint purchase. The organiser selects which ones to order. */
export const RequestList = ({purchase, list}: RequestListProps) => (
  <View style={ApplicationStyles.flex}>
    <ItemList
      list={list}
      stickyHeader={
        <>
          <StickyHeader />
          <SelectAll purchase={purchase} />
        </>
      }
      renderItem={request => <RequestRow item={request} />}
      loader="spinner"
      empty={<Empty />}
      testID="JPOrderList"
    />
    <BottomBar>
      <ModalContent />
    </BottomBar>
  </View>
);

const styles = StyleSheet.create({
  all: {minHeight: 48, paddingHorizontal: LAYOUT_INDENT},
});
