import {Badge} from 'App/components/ui/buttons/Badge';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

type IconWithBadgeProps = {
  icon: ReactNode;
  title: string;
  color: string;
  focused?: boolean;
  itemsCount?: number;
  testID?: string;
};

const {largeCountIconBadge} = Constants;

const formatCount = (count = 0) => {
  if (!count) {
    return undefined;
  }
  return count < largeCountIconBadge ? String(count) : `${largeCountIconBadge - 1}+`;
};

export const IconWithBadge = (props: IconWithBadgeProps) => {
  const {icon, title, color, focused, itemsCount, testID} = props;
  // Don't use the icon's pale colour here, because the title is so small that it would be
  // unreadable.
  const titleColor = useTheme().textMuted;
  return (
    <View style={styles.column} testID={testID && `${testID}-badge`}>
      <Badge text={formatCount(itemsCount)} style={styles.badge} />
      {icon}
      <FText style={[styles.title, {color: focused ? color : titleColor}]}>{title}</FText>
    </View>
  );
};

const styles = StyleSheet.create({
  column: {
    minWidth: 64,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: -8,
    marginBottom: 4,
    // Let presses through to the page, because the icon is higher than the tab bar and covers part
    // of the page.
    pointerEvents: 'box-none',
  },
  badge: {top: 12, left: 10, zIndex: 1, backgroundColor: Colors.teal},
  title: {...Fonts.type.bold, fontSize: 10, lineHeight: 12},
});
