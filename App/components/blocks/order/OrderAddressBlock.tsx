import type {ServerStyle} from 'App/api/records/block';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {PressableText} from 'App/components/ui/text/PressableText';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {openPhoneApp} from 'App/platform/openOutside';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type OrderAddressBlockProps = {
  label?: string;
  value?: string;
  uri?: string;
  workTime?: string;
  phone?: string;
  blockStyle?: ServerStyle;
};

/** Address where the user collects an order. */
export const OrderAddressBlock = (props: OrderAddressBlockProps) => {
  const {uri, workTime, phone} = props;
  const styles = useStyles();
  return (
    <View style={[styles.card, getTransformBlockStyle(props.blockStyle)]}>
      <View style={styles.row}>
        <View style={styles.address}>
          <FText style={styles.label}>{props.label}</FText>
          <FText style={styles.text}>{props.value}</FText>
        </View>
        {!!uri && (
          <ImageWithErrorHandler
            source={{uri: toAbsoluteLink(uri)}}
            style={styles.picture}
            hideBackground
          />
        )}
      </View>
      {!!workTime && <FText style={styles.text}>{workTime}</FText>}
      {!!phone && (
        <PressableText
          style={[styles.text, styles.phone]}
          onPress={() => openPhoneApp(phone)}
          accessibilityRole="link"
        >
          {phone}
        </PressableText>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {
    rowGap: 8,
    padding: 16,
    borderRadius: 8,
    backgroundColor: theme.isDarkMode ? Colors.darkSurface : Colors.grey2,
  },
  row: {flexDirection: 'row', columnGap: 16},
  address: {flexGrow: 1, flexShrink: 1},
  label: {...Fonts.type.base12, color: theme.isDarkMode ? Colors.darkSecondary : Colors.black38},
  text: {...Fonts.type.base16, color: theme.text},
  phone: {color: theme.accent},
  picture: {width: 48, height: 48},
}));
