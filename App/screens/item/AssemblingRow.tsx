import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Drill} from 'App/components/icons/shop';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {useTheme} from 'App/theme/theme';
import {useState} from 'react';
import {ItemViewRow} from './ItemViewRow';
import {TitledSheet} from './TitledSheet';

/** Offers a service that assembles furniture. */
export const AssemblingRow = () => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const link = useAppSelector(({stuff}) => stuff.appManifest?.mebelSborkaUrl);
  const [isOpen, setIsOpen] = useState(false);
  if (!link) {
    return null;
  }
  const open = () => {
    setIsOpen(true);
    IvuAnalytics.furnitureAssembly();
  };
  const order = () => {
    setIsOpen(false);
    dispatch(stuffActions.openUrl(link));
    IvuAnalytics.arrangeService();
  };
  return (
    <>
      <ItemViewRow
        title="Можно заказать услугу сборки"
        icon={<Drill color={theme.text} />}
        useArrow
        onPress={open}
      />
      <TitledSheet title="Услуга сборки мебели" isOpen={isOpen} onClose={() => setIsOpen(false)}>
        <SheetScrollView>
          <EmptyData type="assembling" onPress={order} />
        </SheetScrollView>
      </TitledSheet>
    </>
  );
};
