import type {Gift} from 'App/api/records/cart';
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {MemoizedItem} from 'App/components/ui/layout/MemoizedItem';
import {Separator} from 'App/components/ui/layout/Separator';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {TemplateGift} from 'App/store/gift';
import {CartNotices} from './CartNotices';
import {CartTopSlot} from './CartTopSlot';
import {GiftOffer} from './GiftOffer';
import type {CartTopPart} from './useCartTop';

type CartTopProps = {parts: readonly CartTopPart[]; onCloseOffer: () => void};

/** Content above the cart's rows: the gift offer, notices and gifts. */
export const CartTop = ({parts, onCloseOffer}: CartTopProps) => {
  const isStretched = useAppSelector(state => state.cart.info.isStretched);
  const offer = parts.find(part => part.kind === 'offer');
  return (
    <>
      {offer && (
        <CartTopSlot isFadedOut={offer.isFadedOut}>
          <GiftOffer promotionId={offer.promotionId} onClose={onCloseOffer} />
        </CartTopSlot>
      )}
      <CartNotices notices={parts.filter(part => part.kind === 'notice')} />
      {parts
        .filter(part => part.kind === 'gifts')
        .map(({id, isFadedOut, rows}) => (
          <CartTopSlot key={id} isFadedOut={isFadedOut}>
            {rows.map(row => (
              <MemoizedItem
                key={row.item.id}
                {...row}
                extraData={isStretched}
                renderItem={renderGift}
              />
            ))}
          </CartTopSlot>
        ))}
    </>
  );
};

const renderGift = (item: Gift | TemplateGift, index: number, isStretched?: boolean) => (
  <ErrorBoundary name="Present in the cart" data={item}>
    <ItemCartRow
      type="gift"
      item={item}
      index={index}
      isStretched={isStretched}
      testID={`giftBlock-${index}`}
    />
    <Separator />
  </ErrorBoundary>
);
