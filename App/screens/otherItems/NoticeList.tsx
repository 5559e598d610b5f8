import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CartItem} from 'App/api/records/cart';
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {UnavailableItemCartRow} from 'App/components/cart/UnavailableItemCartRow';
import {ItemList} from 'App/components/itemList/ItemList';
import type {BarButton} from 'App/components/ui/buttons/ButtonBar';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Separator} from 'App/components/ui/layout/Separator';
import type {CartNoticeType} from 'App/config/constants/cart';
import {useOnUnmount} from 'App/helpers/hooks/useOnUnmount';
import {useRef} from 'react';
import {OtherItemListFooter} from './OtherItemListFooter';
import {OtherItemListHeader} from './OtherItemListHeader';
import {useNotice} from './useNotice';
import {type NoticeProps, useNoticeActions} from './useNoticeActions';
import {useNoticeItems} from './useNoticeItems';

const renderRow = (row: CartNoticeType['row'], item: CartItem, index: number) => {
  const rowProps = {index, testID: `itemRowBlock-${index}`};
  switch (row) {
    case 'unavailable':
      return <UnavailableItemCartRow item={item} {...rowProps} />;
    case 'pyrotechnics':
      return <ItemCartRow type="pyrotechnics" item={item} {...rowProps} />;
    default:
      return <ItemCartRow type="cart" subType={row} item={item} {...rowProps} />;
  }
};

type NoticeButtonsProps = {
  notice: ReturnType<typeof useNotice>;
  actions: ReturnType<typeof useNoticeActions>;
  /** Whether the notice has no items, although its cause still exists. */
  isEmpty: boolean;
  isInCheckout: boolean;
  onConfirm: () => void;
};

const NoticeButtons = (props: NoticeButtonsProps) => {
  const {kind, text, data, isResolved} = props.notice;
  const {isBusy, proceed, removeAll} = props.actions;

  const getButtons = (): BarButton[] => {
    if (kind.isWithoutButtons) {
      return [];
    }
    if (props.isEmpty) {
      // A notice without items must not block the checkout. Outside the checkout, it needs no
      // button.
      return props.isInCheckout ? [{title: 'Готово', onPress: proceed, isLoading: isBusy}] : [];
    }
    if (kind.isRemovable) {
      return [
        {title: 'Удалить', onPress: removeAll, isLoading: isBusy},
        {title: 'Оставить', onPress: proceed, disabled: isBusy},
      ];
    }
    // The user has fixed the problem or has nothing to read, so there is nothing to confirm.
    if (isResolved || !text) {
      const {text: title = 'Готово'} = data?.buttons?.secondary ?? {};
      return [{title, onPress: proceed}];
    }
    return [{title: 'Понятно', onPress: props.onConfirm, isLoading: isBusy}];
  };
  return <OtherItemListFooter buttons={getButtons()} />;
};

/** Cart items that a notice is about, with buttons to exclude or remove them. */
export const NoticeList = (props: NoticeProps) => {
  const {listId, noticeType, onClose} = props;
  const notice = useNotice(noticeType);
  const {kind, text, isResolved} = notice;
  const list = useNoticeItems(listId, noticeType);
  const actions = useNoticeActions(props);

  const isConfirmed = useRef(false);
  const report = (action: 'back' | 'ok' | 'read_in_full' | 'collapse') =>
    kind.report && IvuAnalytics[kind.report](action);
  useOnUnmount(() => report(isConfirmed.current ? 'ok' : 'back'));

  const confirm = () => {
    isConfirmed.current = true;
    const group = notice.data?.buttons?.secondary?.transferAction;
    if (group) {
      actions.excludeGroup(group);
    } else {
      onClose();
    }
  };

  return (
    <>
      <ItemList
        list={list}
        header={
          <OtherItemListHeader
            headerType="notice"
            noticeText={text}
            isResolved={isResolved}
            pyrotechnicsWeight={notice.weight}
            onPressExpand={isExpanded => report(isExpanded ? 'read_in_full' : 'collapse')}
          />
        }
        renderItem={(item, index) => (
          <>
            {renderRow(kind.row, item, index)}
            <Separator />
          </>
        )}
        empty={<EmptyData type="noMatchingProducts" testID="emptyCart" />}
        testID={noticeType}
      />
      <NoticeButtons
        notice={notice}
        actions={actions}
        isEmpty={list.isLoaded && !list.items?.length && !isResolved}
        isInCheckout={!!props.accepted}
        onConfirm={confirm}
      />
    </>
  );
};
