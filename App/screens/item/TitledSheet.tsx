import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import type {ReactNode} from 'react';

type TitledSheetProps = {
  title: string;
  isOpen: boolean;
  onClose: () => void;
  isFullScreen?: boolean;
  children: ReactNode;
};

export const TitledSheet = ({title, isOpen, onClose, ...props}: TitledSheetProps) => (
  <CustomSwipeModal
    visible={isOpen}
    onHideModal={onClose}
    showHeader
    headerTitle={title}
    HeaderRightIcon={SheetClose}
    onPressHeaderRightButton={onClose}
    {...props}
  />
);
