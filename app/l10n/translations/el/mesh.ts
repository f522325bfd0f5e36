/*
 * Contains the Greek wording for adding lights to the mesh network and for tying them to the zones
 * of a remote. The one-touch notes carry the minimum firmware of two series and the 90-second
 * limit as plain text, so a change to those values has to be made in the string by hand. The notes
 * are one string with line breaks between the numbered points.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Η ένδειξη αναβοσβήνει απαλά: γίνεται ρύθμιση',
  indicatorFlashesRapidlyAbnormal:
    'Η ένδειξη αναβοσβήνει γρήγορα: κάτι δεν πάει καλά με τη ρύθμιση',
  indicatorOffProvisioningCompleted: 'Η ένδειξη σβήνει: η ρύθμιση ολοκληρώθηκε',
  longPressProvisioningButton:
    'Κρατήστε πατημένο το κουμπί «Provisioning» για να αρχίσει η ρύθμιση',
  meshKeysLost:
    'Τα κλειδιά των φώτων mesh δεν διαβάζονται πια. Επαναφέρετε ένα αντίγραφο του φακέλου δεδομένων της εφαρμογής ή επαναφέρετε τα φώτα και προσθέστε τα ξανά.',
  oneTouchProvisioningNotes:
    '1. Για τη ρύθμιση με ένα κουμπί, η σειρά QMSAK χρειάζεται firmware V2.3 ή νεότερο και η σειρά QMSBK V2.4 ή νεότερο.\n2. Η ρύθμιση τελειώνει μόνη της μετά από 90 δευτερόλεπτα. Αν μένουν κοντινές συσκευές χωρίς ρύθμιση, κρατήστε ξανά πατημένο το κουμπί.\n3. Στη διάρκεια της ρύθμισης, οι άλλες συσκευές δεν ελέγχονται. Πατήστε ξανά το κουμπί για να την τερματίσετε.',
  oneTouchProvisioningZoneRemote: 'Ρύθμιση με ένα κουμπί και έλεγχος ζωνών',
  openRemoteControl: 'Άνοιγμα τηλεχειριστηρίου',
  provisioningGuide: 'Οδηγός ρύθμισης',
  rebind: 'Νέα αντιστοίχιση',
  remoteForgetsLight: 'Επιλέξτε το ξανά για το τηλεχειριστήριο',
  // The name is used as the subject after a fixed neuter article, so it is expected to stand for
  // the light itself, not for a list of lights.
  remoteForgetsLightHint: (name) =>
    `Το ${name} μπήκε ξανά στο δίκτυο mesh. Αν το άναβε πριν ένα κουμπί ζώνης, τώρα δεν το ανάβει πια.`,
  selectDeviceOrGroup: 'Επιλέξτε συσκευή ή ομάδα',
  // Prints the step as given, so numbering has to start at 1 before the call.
  stepNumber: (step) => `Βήμα ${step}`,
  unbind: 'Κατάργηση αντιστοίχισης',
  // Accepts one name or several, already joined, although the advice after it speaks of a single
  // light.
  notToldToLeaveMesh: (names) =>
    `Δεν απάντησαν: ${names}. Επαναφέρετε το φως προτού το χρησιμοποιήσει άλλος.`,
  goodToKnow: 'Καλό να ξέρετε',
  noMeshLights: 'Κανένα φως στο δίκτυο mesh',
  noMeshLightsHint: 'Προσθέστε πρώτα ένα και μια ζώνη του τηλεχειριστηρίου θα μπορεί να το ανάβει.',
  zoneIsFree: 'Ελεύθερη',
  // The target can be any finished text: zone 2 with «Σαλόνι» gives «Ζώνη 2: Σαλόνι».
  zoneOf: ({ zone, target }) => `Ζώνη ${zone}: ${target}`,
  zoneTargetUnknown: 'Όχι ανάμεσα στα φώτα σας',
  zoneButtons: 'Κουμπιά ζωνών',
};
