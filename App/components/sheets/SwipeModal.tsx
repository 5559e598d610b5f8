import {CloseIcon} from 'App/components/icons';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {SheetOptions} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import type {ComponentType} from 'react';
import {SHEETS} from './sheets';

const LightClose = () => <CloseIcon color={Colors.grey100} />;
const DarkClose = () => <CloseIcon color={Colors.white} />;

/** The sheet that any screen or worker opens through the store. Mounted while it is open. */
export const SwipeModal = () => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const {visible, type, params: given} = useAppSelector(({stuff}) => stuff.swipeModal);
  // The server names sheets too, maybe some that are yet to come.
  const sheet = type && Object.hasOwn(SHEETS, type) ? SHEETS[type] : undefined;
  const Content = sheet?.Content as ComponentType<SheetOptions> | undefined;
  const params: SheetOptions = {...sheet?.options, ...given};
  const {HeaderLeftIcon, HeaderRightIcon, onPressLeft, onPressHide} = params;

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
      isDarkMode={isDarkMode}
      showHeader={!params.hideHeader}
      headerTitle={params.titleModal}
      headerLeftText={HeaderLeftIcon ? undefined : params.headerLeftText}
      onPressHeaderLeftButton={pressLeft}
      HeaderRightIcon={
        HeaderLeftIcon ? undefined : (HeaderRightIcon ?? (isDarkMode ? DarkClose : LightClose))
      }
      onPressHeaderRightButton={close}
    >
      {Content && <Content {...params} />}
    </CustomSwipeModal>
  );
};
