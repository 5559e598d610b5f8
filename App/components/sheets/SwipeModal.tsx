import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {SheetOptions} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import type {ComponentType} from 'react';
import {SHEETS} from './sheets';

/** Bottom sheet that components and sagas open through the store. Mounted only while it is open. */
export const SwipeModal = () => {
  const dispatch = useAppDispatch();
  const {visible, type, params: ownParams} = useAppSelector(({stuff}) => stuff.swipeModal);
  // The server may name a sheet that this version of the app doesn't have. The sheet is then empty.
  const sheet = type && Object.hasOwn(SHEETS, type) ? SHEETS[type] : undefined;
  const Content = sheet?.Content as ComponentType<SheetOptions> | undefined;
  const params: SheetOptions = {...sheet?.options, ...ownParams};
  const {HeaderLeftIcon, HeaderRightIcon = SheetClose, onPressLeft, onPressHide} = params;

  const hide = () => {
    dispatch(stuffActions.hideSwipeModal());
  };
  const close = () => {
    onPressHide?.();
    hide();
  };
  const pressLeft = () => {
    onPressHide?.();
    (onPressLeft ?? hide)();
  };

  return (
    <CustomSwipeModal
      {...params}
      visible={visible}
      onHideModal={close}
      showHeader={!params.hideHeader}
      headerTitle={params.titleModal}
      // An icon on the left, such as a back arrow, replaces all other controls of the header.
      headerLeftText={HeaderLeftIcon ? undefined : params.headerLeftText}
      onPressHeaderLeftButton={pressLeft}
      HeaderRightIcon={HeaderLeftIcon ? undefined : HeaderRightIcon}
      onPressHeaderRightButton={close}
    >
      {Content && <Content {...params} />}
    </CustomSwipeModal>
  );
};
