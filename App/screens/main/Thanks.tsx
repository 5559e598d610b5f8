import {CloseIcon} from 'App/components/icons';
import {ImageWithButton} from 'App/components/ui/ImageWithButton';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Images} from 'App/theme/Images';

/** Thanks a buyer who has answered our questions. */
export const Thanks = ({onHide}: {onHide: () => void}) => {
  const isDarkMode = useIsDarkMode();
  return (
    <CustomSwipeModal
      visible
      isFullScreen
      showHeader
      isDarkMode={isDarkMode}
      onHideModal={onHide}
      HeaderRightIcon={() => <CloseIcon color={isDarkMode ? Colors.white : Colors.grey100} />}
      onPressHeaderRightButton={onHide}
      accessibilityLabel="Закрыть"
    >
      <ImageWithButton
        isDarkMode={isDarkMode}
        imageUri={Images.thanks}
        imageStyle={{width: 224, height: 156}}
        title="Спасибо за участие!"
        description={
          'Мы уже приступили к обработке ваших ответов. Уверены, там много полезного.\nУдачных вам покупок!'
        }
        buttonTitle="Продолжить покупки"
        onPress={onHide}
      />
    </CustomSwipeModal>
  );
};
