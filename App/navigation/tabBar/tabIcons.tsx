import {Briefcase, Cart, CatalogSearch, Home, Person, Wish} from 'App/components/icons';
import {useAppSelector} from 'App/helpers/hooks/store';
import {IconWithBadge} from './IconWithBadge';

type TabIconProps = {color: string; focused?: boolean; testID?: string};

export const TabMainIcon = (props: TabIconProps) => (
  <IconWithBadge {...props} title="Главная" icon={<Home tintColor={props.color} />} />
);

export const TabCatalogIcon = (props: TabIconProps) => (
  <IconWithBadge {...props} title="Каталог" icon={<CatalogSearch tintColor={props.color} />} />
);

export const TabCartIcon = (props: TabIconProps) => {
  const itemsCount = useAppSelector(({cart}) => cart.info.totalItemsCount);
  return (
    <IconWithBadge
      {...props}
      title="Корзина"
      icon={<Cart color={props.color} />}
      itemsCount={itemsCount}
      testID="tabCart"
    />
  );
};

export const TabWishIcon = (props: TabIconProps) => (
  <IconWithBadge
    {...props}
    title="Избранное"
    icon={<Wish inactiveColor={props.color} strokeWidth="0" size={24} />}
  />
);

export const TabProfileIcon = (props: TabIconProps) => {
  const {color} = props;
  const isLegalEntity = useAppSelector(({user}) => user.activeCounterparty?.type === 'legalEntity');
  return (
    <IconWithBadge
      testID="notificationCounter"
      {...props}
      title="Профиль"
      icon={isLegalEntity ? <Briefcase color={color} size={24} /> : <Person color={color} />}
    />
  );
};
