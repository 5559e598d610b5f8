import {PropertyLabel} from 'App/components/items/PropertyLabel';
import type {JPStatus} from 'App/helpers/order/jpStatus';
import {StyleSheet, View} from 'react-native';

/** Status badges of a request, such as "В заказе" or "Подтверждена". */
export const StatusLabels = ({properties = []}: Pick<JPStatus, 'properties'>) => {
  const labels = properties.filter(({property}) => property);
  return labels.length ? (
    <View style={styles.labels}>
      {labels.map(({property, statusColor}) => (
        <PropertyLabel key={property} title={property} color={statusColor} />
      ))}
    </View>
  ) : null;
};

const styles = StyleSheet.create({labels: {flexDirection: 'row', flexWrap: 'wrap', gap: 8}});
