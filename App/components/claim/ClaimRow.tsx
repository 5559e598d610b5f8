import type {Claim} from 'App/api/records/claim';
import {CloseIcon} from 'App/components/icons';
import {Trash} from 'App/components/icons/actions';
import {OrderCardPhotoRow} from 'App/components/order/OrderCardPhotoRow';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {darken, lighten} from 'App/helpers/colors/colors';
import {formatDateTime} from 'App/helpers/dates/dates';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type ClaimRowProps = {
  claim: Claim;
  onPress: (claim: Claim) => void;
  onDeleteClaim: (claimId: number) => void;
  onCancelClaim: (claimId: number) => void;
};

const {isTablet} = deviceConfig;

export const ClaimRow = ({claim, onPress, onDeleteClaim, onCancelClaim}: ClaimRowProps) => {
  const {id, claim_status: status, created_at, images, is_editable, canCancel} = claim;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const color = status?.color ?? Colors.grey54;
  const readableColor = isDarkMode ? lighten(color) : darken(color);
  const getAction = () => {
    if (is_editable) {
      return {label: 'Удалить', Icon: Trash, press: onDeleteClaim};
    }
    return canCancel ? {label: 'Отменить', Icon: CloseIcon, press: onCancelClaim} : undefined;
  };
  const action = getAction();
  const date = `Оформлена ${formatDateTime(created_at)}`;
  return (
    <View style={styles.card}>
      <TouchableOpacity
        style={styles.body}
        onPress={() => onPress(claim)}
        accessibilityRole="button"
        accessibilityLabel={`Претензия № ${id}. ${status?.title ?? ''}`}
        {...described(date)}
        testID={`claimRow-${id}`}
      >
        <View style={[styles.header, isTablet && styles.wideHeader]}>
          <FText style={styles.title}>{`Претензия №${id}`}</FText>
          {!!status?.title && (
            <FText style={[styles.status, {color: readableColor, borderColor: color}]}>
              {status.title}
            </FText>
          )}
        </View>
        <FText style={styles.date}>{date}</FText>
        <OrderCardPhotoRow
          photoList={images}
          count={images?.length}
          imageSize={64}
          maxPhotosLength={isTablet ? 7 : undefined}
        />
      </TouchableOpacity>
      {action && (
        // Place this button outside the card's touchable, because screen readers couldn't reach it
        // inside.
        <TouchableOpacity
          style={styles.action}
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={() => action.press(id)}
          accessibilityRole="button"
          accessibilityLabel={action.label}
          testID={`trash-${id}`}
        >
          <action.Icon color={styles.date.color} />
          {isTablet && <FText style={styles.date}>{action.label}</FText>}
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {
    marginHorizontal: LAYOUT_INDENT,
    marginTop: 16,
    borderRadius: 8,
    backgroundColor: theme.card,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.16)',
  },
  body: {padding: 16, rowGap: 8},
  header: {alignItems: 'flex-start', gap: 8, paddingRight: 40},
  wideHeader: {flexDirection: 'row', alignItems: 'center', paddingRight: 120},
  title: {...Fonts.type.bold16, color: theme.text},
  status: {
    ...Fonts.type.extraBold12,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 4,
  },
  date: {...Fonts.type.base12, color: theme.textSecondary},
  action: {
    position: 'absolute',
    top: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
  },
}));
