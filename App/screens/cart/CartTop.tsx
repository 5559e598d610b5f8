import type {Gift} from 'App/api/records/cart';
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {DrawnItem} from 'App/components/ui/layout/DrawnItem';
import {Separator} from 'App/components/ui/layout/Separator';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {TemplateGift} from 'App/store/gift';
import {CartNotices} from './CartNotices';
import {GiftOffer} from './GiftOffer';
import {TopPlace} from './TopPlace';
import type {TopPart} from './useCartTop';

type CartTopProps = {parts: readonly TopPart[]; onCloseOffer: () => void};

/** What stands above the cart's rows. */
export const CartTop = ({parts, onCloseOffer}: CartTopProps) => {
  const isStretched = useAppSelector(state => state.cart.info.isStretched);
  const offer = parts.find(part => part.kind === 'offer');
  return (
    <>
      {offer && (
        <TopPlace isGone={offer.isGone}>
          <GiftOffer promotionId={offer.promotionId} onClose={onCloseOffer} />
        </TopPlace>
      )}
      <CartNotices notices={parts.filter(part => part.kind === 'notice')} />
      {parts
        .filter(part => part.kind === 'gifts')
        .map(({id, isGone, rows}) => (
          <TopPlace key={id} isGone={isGone}>
            {rows.map(row => (
              <DrawnItem key={row.item.id} {...row} place={isStretched} renderItem={renderGift} />
            ))}
          </TopPlace>
        ))}
    </>
  );
};

const renderGift = (item: Gift | TemplateGift, index: number, isStretched?: boolean) => (
  <PartBoundary name="Present in the cart" data={item}>
    <ItemCartRow type="gift" {...{item, index, isStretched}} testID={`giftBlock-${index}`} />
    <Separator />
  </PartBoundary>
);
