import {logEvent} from 'App/analytics/logEvent';
import type {ServerStyle} from 'App/api/records/block';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {FText} from 'App/components/ui/text/FText';
import {
  getTransformBlockStyle,
  getTransformTextStyle,
  type ServerTextStyle,
} from 'App/helpers/block/serverStyles';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

type NoticeBlockProps = {
  text?: string;
  /** URL of an SVG. */
  iconUri?: string;
  iconUriDark?: string;
  /** Makes the icon a button that explains the pickup code of an order. */
  showModal?: boolean;
  blockStyle?: ServerStyle;
  blockStyleDark?: ServerStyle;
  iconStyle?: ServerStyle;
  textStyle?: ServerTextStyle;
};

const PIN_CODE = {
  titleModal: 'Как использовать пин-код',
  text: 'Чтобы получить заказ, назовите указанный код курьеру или сотруднику на пункте выдачи заказов.',
};

export const NoticeBlock = ({
  text,
  iconUri,
  iconUriDark,
  showModal,
  ...props
}: NoticeBlockProps) => {
  const theme = useTheme();
  const dispatch = useAppDispatch();
  const uri = (theme.isDarkMode && iconUriDark) || iconUri;
  const icon = !!uri && <CustomSvgUri uri={toAbsoluteLink(uri)} width={20} height={20} />;
  const iconStyle = getTransformBlockStyle(props.iconStyle);
  const explain = () => {
    logEvent('order_pin_code_info_open', {external: {}});
    dispatch(stuffActions.showSwipeModal('Text', PIN_CODE));
  };
  return (
    <View
      style={[
        getTransformBlockStyle(props.blockStyle),
        theme.isDarkMode && [
          {backgroundColor: theme.backgroundSecondary},
          getTransformBlockStyle(props.blockStyleDark),
        ],
      ]}
    >
      {showModal ? (
        <TouchableOpacity
          style={iconStyle}
          activeOpacity={1}
          hitSlop={Metrics.hitSlopSize}
          onPress={explain}
          accessibilityRole="button"
          accessibilityLabel={PIN_CODE.titleModal}
        >
          {icon}
        </TouchableOpacity>
      ) : (
        icon && <View style={iconStyle}>{icon}</View>
      )}
      <FText
        style={[
          styles.text,
          getTransformTextStyle(props.textStyle),
          theme.isDarkMode && {color: theme.text},
        ]}
      >
        {text}
      </FText>
    </View>
  );
};

const styles = StyleSheet.create({
  text: {...Fonts.type.base14, color: Colors.grey87, flexShrink: 1},
});
