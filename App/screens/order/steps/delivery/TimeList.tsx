import type {DeliveryTimeGroup} from 'App/api/records/delivery';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Chips} from 'App/components/ui/buttons/Chips';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import type {IntervalOption} from 'App/helpers/delivery/deliveryChoice';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type RefObject, useRef} from 'react';
import {type ScrollView, View} from 'react-native';

type TimeListProps = {
  hours: IntervalOption[];
  groups: readonly DeliveryTimeGroup[];
  chosen?: IntervalOption;
  onChoose: (hours: IntervalOption) => void;
  isVisible: boolean;
  onHide: () => void;
};

const HEADING_HEIGHT = 44;

/** Id of the group for time slots that don't belong to a part of the day. */
const ANY_TIME = 0;

type Section = Partial<DeliveryTimeGroup> & {hours: IntervalOption[]};

/**
 * Groups the time slots by part of the day. Slots without a group come last. Only deliveries to an
 * address have groups.
 */
const getSections = (hours: IntervalOption[], groups: readonly DeliveryTimeGroup[]): Section[] => {
  const belongsTo =
    ({id}: DeliveryTimeGroup) =>
    (slot: IntervalOption) =>
      (slot.time_group_id ?? ANY_TIME) === id;
  return [
    ...groups.map(group => ({...group, hours: hours.filter(belongsTo(group))})),
    {hours: hours.filter(slot => !groups.some(group => belongsTo(group)(slot)))},
  ].filter(section => section.hours.length > 0);
};

/**
 * Bottom sheet in which the user chooses a time slot. Chips at the top scroll to a part of the day.
 */
export const TimeList = ({hours, groups, chosen, isVisible, onHide, ...props}: TimeListProps) => {
  const styles = useStyles();
  const list: RefObject<ScrollView | null> = useRef(null);
  const offsets = useRef<Record<number, number>>({});
  const sections = getSections(hours, groups);
  const chips = groups.filter(({has_chips}) => has_chips);

  // Headings and slots are separate children of the list, because only direct children can be
  // sticky.
  const parts = [
    chips.length > 0 && {
      content: (
        <View key="chips" style={styles.chips}>
          {chips.map(({id, name}, index) => (
            <Chips
              key={id}
              title={name}
              type="square"
              item={id}
              // Chips only scroll to their group, so the selected one never changes.
              isSelected={id === ANY_TIME}
              onPress={group =>
                offsets.current[group] !== undefined &&
                list.current?.scrollTo({y: offsets.current[group], animated: true})
              }
              testID={`chipItem-${index}`}
            />
          ))}
        </View>
      ),
    },
    // Slots without a group form a section without an id.
    ...sections.flatMap(({id = -1, title, hours: slots}) => [
      !!title && {
        isSticky: true,
        content: (
          <View key={`heading-${id}`} style={styles.heading}>
            <FText style={styles.title}>{title}</FText>
          </View>
        ),
      },
      {
        content: (
          <View
            key={id}
            onLayout={({nativeEvent: {layout}}) => {
              // Subtract the height of the heading, so that the list scrolls to the heading above
              // the slots.
              offsets.current[id] = layout.y - (title ? HEADING_HEIGHT : 0);
            }}
            accessibilityRole="radiogroup"
            accessibilityLabel={title}
          >
            {slots.map(slot => (
              <BooleanRow
                key={slot.option}
                type="checkmark"
                title={slot.title ?? ''}
                description={slot.subtitle?.trim()}
                isChecked={slot === chosen}
                onCheckedChange={() => {
                  props.onChoose(slot);
                  onHide();
                }}
                testID={`time-${slot.option}`}
              />
            ))}
          </View>
        ),
      },
    ]),
  ].filter(part => part !== false);
  return (
    <CustomSwipeModal
      visible={isVisible}
      showHeader
      headerTitle="Время доставки"
      HeaderRightIcon={SheetClose}
      onPressHeaderRightButton={onHide}
      onHideModal={onHide}
    >
      <SheetScrollView
        ref={list}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        stickyHeaderIndices={parts.flatMap(({isSticky}, index) => (isSticky ? index : []))}
        testID="timeList"
      >
        {parts.map(({content}) => content)}
      </SheetScrollView>
    </CustomSwipeModal>
  );
};

const useStyles = themed(theme => ({
  list: {paddingHorizontal: 16, paddingBottom: 24},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingBottom: 8},
  heading: {height: HEADING_HEIGHT, justifyContent: 'center', backgroundColor: theme.background},
  title: {...Fonts.type.bold14, color: theme.textMuted},
}));
